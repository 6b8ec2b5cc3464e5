#!/usr/bin/env python3
"""Puts faces together from faces.tsv, to look at them: assemble.py FOLDER [PORTRAIT...]
Writes FOLDER/PORTRAIT.svg, a whole picture. A part lies with its pivot on the figure's joint that its own folder is
named after (eyes, mouth, mark), all others on the counter. PART#rrggbb#rrggbb: the colours take the place of its
white and of its sleeves. Without a second colour it has no sleeves."""
import os
import re
import sys

HERE = os.path.dirname(os.path.abspath(__file__))
WIDTH, HEIGHT, COUNTER = 560, 540, (280, 520)  # what is below the counter is hidden by the words
SLEEVE = "#fefefe"


def load(part):
    text = open(os.path.join(HERE, part + ".svg"), encoding="utf-8").read()
    note = text[: text.index("-->")]
    points = {name: (int(x), int(y)) for name, x, y in re.findall(r"(\w+) (-?\d+),(-?\d+)", note)}
    pivot = re.search(r"pivot \w+ (-?\d+),(-?\d+)", note)
    drawing = text[text.index(">", text.index("<svg")) + 1 : text.rindex("</svg>")].strip("\n")
    return drawing, (int(pivot[1]), int(pivot[2])), points


def assemble(title, parts):
    figure = next((p for p in parts if not p.startswith("part/")), None)
    points, base = {}, COUNTER
    if figure:
        _, base, points = load(figure.split("#")[0])
    rows = [f"<!-- {title}; pivot counter {COUNTER[0]},{HEIGHT} -->",
            f'<svg width="{WIDTH}" height="{HEIGHT}" viewBox="0 0 {WIDTH} {HEIGHT}">']
    for part in parts:
        name, tint, sleeve = (part.split("#") + ["", ""])[:3]
        drawing, pivot, _ = load(name)
        joint = points.get(name.split("/")[-2], base) if name.startswith("part/") else base
        x, y = (COUNTER[i] - base[i] + joint[i] - pivot[i] for i in (0, 1))
        if tint:
            drawing = drawing.replace("#ffffff", "#" + tint)
        if sleeve:
            drawing = drawing.replace(SLEEVE, "#" + sleeve)
        else:
            drawing = "\n".join(row for row in drawing.split("\n") if SLEEVE not in row)
        rows.append(f'<g transform="translate({x} {y})">\n{drawing}\n</g>')
    return "\n".join(rows) + "\n</svg>\n"


def table():
    with open(os.path.join(HERE, "faces.tsv"), encoding="utf-8") as file:
        next(file)
        for line in file:
            portrait, speaker, feeling, parts = line.rstrip("\n").split("\t")
            yield portrait, speaker, feeling, parts.split()


if __name__ == "__main__":
    folder, wanted = sys.argv[1], sys.argv[2:]
    os.makedirs(folder, exist_ok=True)
    for portrait, speaker, feeling, parts in table():
        if parts and (not wanted or portrait in wanted):
            with open(os.path.join(folder, portrait + ".svg"), "w", encoding="utf-8") as file:
                file.write(assemble(f"{speaker}: {feeling}", parts))
