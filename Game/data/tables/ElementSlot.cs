/*
 * Stores the cell of one numbered column at its index in the record's array, converting it to the
 * element type; enum names are looked up, and unknown ones collected for a warning.
 */
using System.Globalization;
using System.Reflection;

namespace Q4;

/// <summary>One of several numbered columns that together fill an array, in the order of the columns.</summary>
sealed class ElementSlot(FieldInfo field, int index, Func<int> getLength) : RecordSlot(field)
{
    readonly Type elementType = field.FieldType.GetElementType()
        ?? throw new InvalidDataException($"{field.Name} isn't an array, so numbered columns can't fill it");

    public override void Store(object record, object value)
    {
        // The first column creates the array for the later ones. The length is asked for only now,
        // because RecordBinding is still counting columns while it creates the slots.
        if (index == 0) Target.SetValue(record, Array.CreateInstance(elementType, getLength()));
        var array = (Array)Target.GetValue(record)!;
        if (!elementType.IsEnum) array.SetValue(Convert.ChangeType(value, elementType, CultureInfo.InvariantCulture), index);
        else if (value is not string name) array.SetValue(Enum.ToObject(elementType, value), index);
        else if (EnumNames.GetMembers(elementType).TryGetValue(name, out object? member)) array.SetValue(member, index);
        else if (name != "") UnknownNames.Add(name);
    }
}
