namespace Engine;

/// <summary>Marks a field that a template may leave empty. All other references to parts of the template must be set.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OptionalAttribute : Attribute;
