using System.Numerics;

namespace Engine;

/// <summary>One object of a template, ready to be made any number of times.</summary>
sealed class TemplateNode
{
    public required string File;
    public required int Line;
    public string Name = "";
    public string? Id;
    public bool Active = true;
    public int? Layer;
    public string Tag = "";

    /// <summary>Null for an object of the 3D world.</summary>
    public RectPlacement? Rect;
    public Vector3 Position;
    public Vector3 Euler;
    public Vector3 Scale = Vector3.One;

    public readonly List<ComponentPlan> Components = [];
    public readonly List<TemplateNode> Children = [];

    public ComponentPlan? FindPlan(Type type) => Components.Find(plan => type.IsAssignableFrom(plan.Type));
}

/// <summary>A component of a template node and the values that its fields get.</summary>
sealed class ComponentPlan(Type type, int line)
{
    public Type Type { get; } = type;

    public int Line { get; } = line;

    public List<FieldPlan> Fields { get; init; } = [];

    public FieldPlan? FindField(StoredMember member) => Fields.Find(field => field.Member.Name == member.Name);

    public void Set(StoredMember member, FieldValue value, int line)
    {
        Fields.RemoveAll(field => field.Member.Name == member.Name);
        Fields.Add(new FieldPlan(member, value, line));
    }
}

sealed record FieldPlan(StoredMember Member, FieldValue Value, int Line);

/// <summary>The value of a field in a template.</summary>
abstract record FieldValue
{
    /// <summary>A number, a colour, a text: the same for every copy.</summary>
    public sealed record Constant(object? Value) : FieldValue;

    /// <summary>A file of the packed content, loaded when it is first needed.</summary>
    public sealed record Asset(Type Type, string Path) : FieldValue;

    /// <summary>Another object of the template, or a component on it.</summary>
    public sealed record Reference(Type Type, string? Id, TemplateNode? Node) : FieldValue;

    public sealed record ValueList(Type ElementType, List<FieldValue> Values) : FieldValue;

    public sealed record Record(Type Type, List<FieldPlan> Fields) : FieldValue;

    public sealed record Binding(Type Event, List<EventCall> Calls) : FieldValue;
}

/// <summary>"Class.Method(argument)" on the nearest component of that class, or on the one with the id.</summary>
sealed record EventCall(string? Id, string Class, string Method, string? Argument);
