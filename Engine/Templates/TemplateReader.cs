using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Reads a template file. Elements with a small letter are objects ("node" in the UI, "object" in the world) or parts; elements with
/// a capital letter are components of the object they stand in, and their attributes are fields. "field" on an object says which field
/// of the nearest component above it fills; "#id" refers to any object of the template.
/// </summary>
sealed partial class TemplateReader(PartLibrary parts, List<TemplateFault> faults)
{
    public static readonly Vector2 DesignSize = new(1138, 640);

    readonly Stack<TemplateNode> ancestors = new();

    public TemplateNode Read(string file, string xml) => ReadNode(Markup.Read(file, xml), DesignSize);

    TemplateNode ReadNode(Markup usage, Vector2 parentSize)
    {
        parentSize = usage.ParentDesignSize ?? parentSize;
        Markup markup = parts.Expand(usage, faults);
        var node = new TemplateNode { File = markup.File, Line = markup.Line };
        void Fault(string message) => faults.Add(new TemplateFault(markup.File, markup.Line, message));

        node.Name = markup.Attributes.GetValueOrDefault("name", "");
        node.Id = markup.Attributes.GetValueOrDefault("id");
        node.Tag = markup.Attributes.GetValueOrDefault("tag", "");
        node.Active = markup.Attributes.GetValueOrDefault("active") != "false";
        if (markup.Attributes.TryGetValue("layer", out string? layer))
        {
            if (Layers.TryFind(layer, out int number)) node.Layer = number;
            else Fault($"There is no layer '{layer}'.");
        }
        foreach (string name in markup.Attributes.Keys)
            if (!NodeAttributes.Known.Contains(name)) Fault($"An object has no '{name}'.");

        if (markup.Tag == "node")
        {
            node.Rect = RectPlacement.Read(markup, parentSize, Fault);
            node.Euler = new Vector3(0f, 0f, (float)ReadAttribute(markup, "turn", 0f));
            node.Scale = new Vector3(Vector2.One * (float)ReadAttribute(markup, "scale", 1f), 1f);
        }
        else
        {
            node.Position = (Vector3)ReadAttribute(markup, "position", Vector3.Zero);
            node.Euler = (Vector3)ReadAttribute(markup, "euler", Vector3.Zero);
            node.Scale = (Vector3)ReadAttribute(markup, "scale", Vector3.One);
        }

        foreach (string name in GetWords(markup, "class")) AddComponent(node, new Markup(name, markup.File, markup.Line));
        foreach (Markup child in markup.Children)
            if (!child.IsNode) AddComponent(node, child);
        foreach (string field in GetWords(markup, "field")) FillFieldAbove(node, field);

        ancestors.Push(node);
        foreach (Markup child in markup.Children)
            if (child.IsNode) node.Children.Add(ReadNode(child, node.Rect?.DesignSize ?? DesignSize));
        ancestors.Pop();
        return node;
    }

    static string[] GetWords(Markup markup, string attribute) =>
        markup.Attributes.GetValueOrDefault(attribute, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    object ReadAttribute(Markup markup, string attribute, object defaultValue)
    {
        if (!markup.Attributes.TryGetValue(attribute, out string? text)) return defaultValue;
        if (ValueReader.TryRead(text, defaultValue.GetType(), parts, out object? value)) return value!;
        faults.Add(new TemplateFault(markup.File, markup.Line, $"'{attribute}' can't be '{text}'."));
        return defaultValue;
    }

    /// <summary>The same component named twice is one: a screen adds to what its part has set.</summary>
    void AddComponent(TemplateNode node, Markup markup)
    {
        if (ComponentTypes.Find(markup.Tag) is not { } type)
        {
            faults.Add(new TemplateFault(markup.File, markup.Line, $"Unknown component '{markup.Tag}'."));
            return;
        }
        List<FieldPlan> fields = ReadFields(type, markup);
        if (node.Components.Find(plan => plan.Type == type) is not { } plan)
            node.Components.Add(new ComponentPlan(type, markup.Line) { Fields = fields });
        else foreach (FieldPlan field in fields) plan.Set(field.Member, field.Value, field.Line);
    }

    List<FieldPlan> ReadFields(Type type, Markup markup)
    {
        var fields = new List<FieldPlan>();
        foreach ((string name, string text) in markup.Attributes)
        {
            if (FindMember(type, name, markup) is not { } member) continue;
            if (ReadValue(member.Type, member.ElementType, text) is { } value) fields.Add(new FieldPlan(member, value, markup.Line));
            else faults.Add(new TemplateFault(markup.File, markup.Line, $"{type.Name}.{name} ({member.Type.Name}) can't be '{text}'."));
        }
        foreach (Markup child in markup.Children)
        {
            if (FindMember(type, child.Tag, child) is not { } member) continue;
            fields.Add(new FieldPlan(member, ReadRecords(member, child), child.Line));
        }
        return fields;
    }

    StoredMember? FindMember(Type type, string name, Markup markup)
    {
        StoredMember? member = StoredMember.Find(type, name);
        if (member is null) faults.Add(new TemplateFault(markup.File, markup.Line, $"{type.Name} has no field '{name}'."));
        return member;
    }

    FieldValue ReadRecords(StoredMember member, Markup markup)
    {
        if (member.ElementType is not { } element) return new FieldValue.Record(member.Type, ReadFields(member.Type, markup));
        return new FieldValue.ValueList(element,
            [.. markup.Children.Select(item => new FieldValue.Record(element, ReadFields(element, item)))]);
    }

    FieldValue? ReadValue(Type type, Type? elementType, string text)
    {
        if (elementType is not null) return ReadList(elementType, text);
        if (type == typeof(string) || type.IsPrimitive || type.IsEnum) return Constant(type, text);
        if (type.IsDefined(typeof(TemplateRecordAttribute), false))
            return parts.Records.TryGetValue(text, out Markup? record) && record.Tag == type.Name
                ? new FieldValue.Record(type, ReadFields(type, record)) : null;
        if (IsReference(type)) return text.StartsWith('#') ? new FieldValue.Reference(type, text[1..], null) : null;
        if (typeof(UIEvent).IsAssignableFrom(type)) return ReadCalls(text) is { } calls ? new FieldValue.Binding(type, calls) : null;
        if (Assets.HasLoader(type)) return new FieldValue.Asset(type, text);
        return Constant(type, text);
    }

    FieldValue.ValueList? ReadList(Type elementType, string text)
    {
        char separator = text.Contains(';') ? ';' : ' ';
        var values = new List<FieldValue>();
        foreach (string part in text.Split(separator, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (ReadValue(elementType, null, part) is not { } value) return null;
            values.Add(value);
        }
        return new FieldValue.ValueList(elementType, values);
    }

    FieldValue.Constant? Constant(Type type, string text) =>
        ValueReader.TryRead(text, type, parts, out object? constant) ? new FieldValue.Constant(constant) : null;

    internal static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsSubclassOf(typeof(Component)) || type == typeof(Component);

    /// <summary>Puts this object into a field of the nearest component above that has one of that name.</summary>
    void FillFieldAbove(TemplateNode node, string name)
    {
        foreach (TemplateNode ancestor in ancestors)
        {
            foreach (ComponentPlan plan in ancestor.Components)
            {
                if (StoredMember.Find(plan.Type, name) is not { } member) continue;
                Type referenceType = member.ElementType ?? member.Type;
                if (!IsReference(referenceType)) continue;
                var reference = new FieldValue.Reference(referenceType, null, node);
                if (member.ElementType is null && plan.FindField(member)?.Value is FieldValue.Reference)
                    faults.Add(new TemplateFault(node.File, node.Line, $"{plan.Type.Name}.{name} already has an object."));
                if (member.ElementType is null) plan.Set(member, reference, node.Line);
                else if (plan.FindField(member)?.Value is FieldValue.ValueList list) list.Values.Add(reference);
                else plan.Set(member, new FieldValue.ValueList(referenceType, [reference]), node.Line);
                return;
            }
        }
        faults.Add(new TemplateFault(node.File, node.Line, $"No component above has a field '{name}' for an object."));
    }

    static List<EventCall>? ReadCalls(string text)
    {
        var calls = new List<EventCall>();
        foreach (string part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            Match match = Call().Match(part);
            if (!match.Success) return null;
            Group id = match.Groups["id"], argument = match.Groups["argument"];
            calls.Add(new EventCall(id.Success ? id.Value : null, match.Groups["class"].Value, match.Groups["method"].Value,
                argument.Success && argument.Value != "" ? argument.Value : null));
        }
        return calls;
    }

    [GeneratedRegex(@"^(#(?<id>[\w@-]+):)?(?<class>\w+)\.(?<method>\w+)(\((?<argument>[^)]*)\))?$")]
    private static partial Regex Call();
}
