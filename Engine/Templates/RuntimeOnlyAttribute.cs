namespace Engine;

/// <summary>
/// Marks a property that only means something while its object lives: templates can't set it, and copies don't take it along.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RuntimeOnlyAttribute : Attribute;
