namespace Engine;

/// <summary>Marks a plain class whose fields are written inline in a template, as a child element of the component that holds it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplateRecordAttribute : Attribute;
