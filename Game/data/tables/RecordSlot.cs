using System.Reflection;

namespace Q4;

/// <summary>Stores the values of one column in a field.</summary>
class RecordSlot(FieldInfo target)
{
    protected FieldInfo Target { get; } = target;

    /// <summary>Names that aren't members of the field's enum; their rows keep the record's default.</summary>
    public HashSet<string> UnknownNames { get; } = [];

    public static RecordSlot Create(FieldInfo field, TableType type)
    {
        Type? elementType = field.FieldType.GetElementType();
        return type switch
        {
            TableType.Enum when field.FieldType.IsEnum => new EnumSlot(field),
            TableType.EnumArray when elementType is { IsEnum: true } => new EnumArraySlot(field, elementType),
            TableType.Array when elementType is not null && TextValues.CanBeElement(elementType) =>
                new TextSlot(field, text => TextValues.ParseList(text, elementType)),
            TableType.Vector3 => new TextSlot(field, text => TextValues.ParseVector(text)),
            TableType.Enum or TableType.EnumArray or TableType.Array =>
                throw new InvalidDataException($"{field.Name} ({field.FieldType.Name}) can't hold this kind of column"),
            _ => new RecordSlot(field),
        };
    }

    /// <summary>Reflection widens numbers and converts them to enums; any other type mismatch throws.</summary>
    public virtual void Store(object record, object value) => Target.SetValue(record, value);

    sealed class TextSlot(FieldInfo field, Func<string, object> parse) : RecordSlot(field)
    {
        public override void Store(object record, object value) => Target.SetValue(record, parse((string)value));
    }

    sealed class EnumSlot(FieldInfo field) : RecordSlot(field)
    {
        public override void Store(object record, object value)
        {
            if (EnumNames.GetMembers(Target.FieldType).TryGetValue((string)value, out object? member)) Target.SetValue(record, member);
            else if ((string)value != "") UnknownNames.Add((string)value);
        }
    }

    sealed class EnumArraySlot(FieldInfo field, Type elementType) : RecordSlot(field)
    {
        public override void Store(object record, object value)
        {
            var members = new List<object>();
            foreach (string name in ((string)value).Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (EnumNames.GetMembers(elementType).TryGetValue(name, out object? member)) members.Add(member);
                else UnknownNames.Add(name);
            var array = Array.CreateInstance(elementType, members.Count);
            for (int i = 0; i < members.Count; i++) array.SetValue(members[i], i);
            Target.SetValue(record, array);
        }
    }
}
