namespace Engine;

/// <summary>Marks a string that must be a key of the text tables: the content checker looks it up wherever it is written out.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter | AttributeTargets.ReturnValue)]
public sealed class TextKeyAttribute : Attribute;
