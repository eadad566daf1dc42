namespace Engine;

/// <summary>Marks a string that must be a key of the text tables: the content checker looks it up.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;
