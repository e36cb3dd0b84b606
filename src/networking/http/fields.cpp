#include "networking/http/fields.hpp"

#include <stdexcept>

namespace AshvarKradel::Networking::Http {

using engine::Value;

void Field::Read(const Value& value, Strays, int32_t& number) {
  number = HttpResponseDataBase::ReadInt(value);
}
void Field::Read(const Value& value, Strays, int64_t& number) {
  number = HttpResponseDataBase::ReadLong(value);
}
void Field::Read(const Value& value, Strays, bool& flag) {
  flag = HttpResponseDataBase::ReadBool(value);
}
void Field::Read(const Value& value, Strays, std::string& text) {
  text = HttpResponseDataBase::ReadString(value);
}
void Field::Read(const Value& value, Strays, engine::ValueTable& table) {
  table = value.IsTable() ? value.AsTable() : engine::ValueTable();
}

void Field::ReadFrom(const Value& value) const {
  if (_read)
    _read(value, _strays, _member);
  else
    ReadFields(value.AsTable(), _inner);
}

void ReadFields(const engine::ValueTable& table, std::initializer_list<Field> fields) {
  for (const Field& field : fields) try {
      field.ReadFrom(table[field._key]);
    } catch (const std::exception& error) {
      throw std::runtime_error(std::string(field._key) + ": " + error.what());
    }
}

}  // namespace AshvarKradel::Networking::Http
