/*
 * Supplies the JSON options shared by LocalSaveManager and the small records in the settings. The
 * serializer asks GetTypeInfo for a type's contract, whose properties are replaced by fields, so
 * renaming a field or an enum member breaks its link to older saves.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Plumefrolic;

/// <summary>
/// Writes records to JSON by their fields, including private ones, never by their properties: a save holds the state itself.
/// </summary>
public sealed class Q4ContractResolver : DefaultJsonTypeInfoResolver
{
    public static readonly JsonSerializerOptions SerializerSettings = new()
    {
        TypeInfoResolver = new Q4ContractResolver(),
        ReferenceHandler = ReferenceHandler.IgnoreCycles,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new JsonStringEnumConverter() },
    };

    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
    {
        JsonTypeInfo contract = base.GetTypeInfo(type, options);
        // Lists, dictionaries and simple values keep their standard form.
        if (contract.Kind != JsonTypeInfoKind.Object) return contract;
        contract.Properties.Clear();
        // Reflection leaves out private fields of base classes, so those aren't saved.
        foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            // Delegates aren't data, and names must be unique in a contract: if a field hides an
            // inherited one, only the first found is kept.
            if (field.FieldType.IsSubclassOf(typeof(Delegate)) || contract.Properties.Any(property => property.Name == field.Name))
                continue;
            JsonPropertyInfo member = contract.CreateJsonPropertyInfo(field.FieldType, field.Name);
            (member.Get, member.Set) = (field.GetValue, field.SetValue);
            contract.Properties.Add(member);
        }
        return contract;
    }
}
