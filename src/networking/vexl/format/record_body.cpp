/*
 * Writes a record as its class's name, the number of members and then each member's name and
 * value, and reads it back through the registered types. Members are found by name, so their order
 * in the message need not be that of the class.
 */
#include "networking/vexl/format/record_body.hpp"

#include "networking/vexl/kinds/class_info.hpp"
#include "networking/vexl/kinds/types.hpp"
#include "networking/vexl/ulog.hpp"

namespace VEXL {

void EncodeRecord(std::string& bytes, const Record& record, IVexlSerializer& serializer) {
  const ClassInfo& type = record.Class();
  // Gathered first because their number goes in front of them. Fields come before properties; a
  // member that lacks a getter or a setter, or is marked NotSerialized, is left out.
  std::vector<const Member*> written;
  for (Member::Kind kind : {Member::Kind::Field, Member::Kind::Property})
    for (const Member& member : type.members)
      if (member.kind == kind && member.get && member.set && !member.marks.NotSerialized)
        written.push_back(&member);
  AppendText(bytes, type.name);
  Append(bytes, int32_t(written.size()));
  for (const Member* member : written) {
    AppendText(bytes, member->name);
    serializer.EncodeValue(bytes, member->get(record));
  }
}

static std::string ReadClassName(ByteReader& from) {
  std::string name;
  try {
    name = from.ReadText();
  } catch (const std::exception&) {
  }
  if (name.size() < 2) ULog::Log("(209)DecodeObject can't decode class name. ", ULogType::Error);
  return name.size() < 2 ? "" : name;
}

// A member that can't be set is logged and passed over, and the rest of the record is still
// filled. One without a setter is passed over silently.
static void SetRecordMember(const ClassInfo& type, Record* record, const std::string& name,
                            const engine::Value& value) {
  const Member* member = type.Find(name);
  if (!member || member->kind == Member::Kind::Method) {
    ULog::Log("Member " + name + " not find in " + type.name, ULogType::Error);
    return;
  }
  if (!member->set) return;
  try {
    if (!record) throw std::runtime_error("there is no instance");
    member->set(*record, value);
  } catch (const std::exception& error) {
    std::string at = ": CLASS: " + type.name + " FIELD: " + name + "\n" + error.what();
    bool field = member->kind == Member::Kind::Field;
    ULog::Log((field ? "ERROR on set FieldInfo" : "ERROR on set PropertyInfo->" + name) + at,
              ULogType::Warning);
  }
}

engine::Value DecodeRecord(ByteReader& from, IVexlSerializer& serializer) {
  std::string name = ReadClassName(from);
  if (name.empty()) return {};
  ULog::Log("START decode Class " + name);
  const ClassInfo* type = FindType(name);
  auto record = type && type->create ? type->create() : nullptr;
  if (!record) ULog::Log("(221)DecodeObject can't create Instance of " + name, ULogType::Error);
  size_t count = from.ReadCount(5);
  for (size_t i = 0; i < count; ++i) {
    std::string member = from.ReadText();
    // Read even when there is no instance to take it, since the next member begins where this
    // value ends. An unknown class ends the reading after its first value.
    engine::Value value = serializer.DecodeValue(from);
    if (!type) throw std::runtime_error("a message holds an object of the unknown class " + name);
    SetRecordMember(*type, record.get(), member, value);
  }
  return std::shared_ptr<engine::ValueObject>(record);
}

}  // namespace VEXL
