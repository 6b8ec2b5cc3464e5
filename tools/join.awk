# Prints which sources one compiler call reads: up to ten of a folder, to whom every name that two of them know means
# the same. Otherwise the compiler could take the wrong constant or function without a word.

function fits(group,   name) {
  for (name in meaning) if ((group, name) in meant && meant[group, name] != meaning[name]) return 0
  return size[group] < 10
}

function join_source(   folder, group, number, name) {
  folder = source
  sub(/\/[^\/]*$/, "", folder)
  gsub(/[^A-Za-z0-9]/, "_", folder)
  if (depth) meaning["using"] = source  # unbalanced brackets: not read as it was meant, so it stays alone
  do group = folder "_" ++number; while (size[group] && !fits(group))
  size[group]++
  for (name in meaning) meant[group, name] = meaning[name]
  print "set_source_files_properties(" source " PROPERTIES UNITY_GROUP " group ")"
}

# A source's own names follow a type outside of all brackets, or are the values of a plain enumeration. What stands
# behind a dot, an arrow or a scope can't be mistaken.
function read(token) {
  if (token ~ /^[A-Za-z_]/) {
    if (before !~ /^(\.|->|::)$/) meaning[token]
    if (before == "enum") lists_values = token != "class"
    if (lists_values && depth) meaning[token] = source
    name = !depth && before ~ /^([A-Za-z_].*|[>&*,])$/ ? token : ""
  } else {
    if (name != "" && token ~ /^[({=[;:,]$/ && before_name token != ",(") meaning[name] = source
    name = ""
    depth += (token ~ /^[({[]$/) - (token ~ /^[])}]$/)
    if (token == ";") lists_values = 0
  }
  before_name = before
  before = token
}

FNR == 1 {
  if (source != "") join_source()
  source = FILENAME
  depth = lists_values = 0
  name = before = ""
  split("", meaning)
  meaning["using"]
}

/^(#|namespace|}  \/\/ namespace)/ { next }

/^using (enum|namespace) / { meaning["using"] = meaning["using"] $0; next }

/^using [A-Za-z:]*::[A-Za-z]+;/ {
  match($0, /[A-Za-z]+;/)
  meaning[substr($0, RSTART, RLENGTH - 1)] = $2
  next
}

{
  gsub(/\\"/, "")
  gsub(/"[^"]*"|'[^']*'/, "0")
  gsub(/\/\*[^*]*\*\/|\/\/.*|public [A-Za-z:]+|final/, "")
  for (line = $0; match(line, /[A-Za-z_][A-Za-z0-9_]*|[0-9][A-Za-z0-9_.]*|::|->|[^ ]/); line = substr(line, RSTART + RLENGTH))
    read(substr(line, RSTART, RLENGTH))
}

END { join_source() }
