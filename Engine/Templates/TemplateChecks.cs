/*
 * Checks a template's plan without making any objects. Run first collects the ids of the whole
 * tree and then walks it again, following field values down through lists, records and event
 * bindings and adding what it finds to the caller's fault list. FindUnboundButtons is a separate
 * walk that uses none of that state and yields its faults as the caller enumerates them.
 */
using System.Collections.Immutable;
using System.Reflection;

namespace Engine;

/// <summary>Finds errors in a template: unknown ids, fields that aren't set, events that call nothing.</summary>
sealed class TemplateChecks
{
    /// <summary>
    /// If an id occurs twice, the first node keeps it and the second is reported.
    /// </summary>
    readonly Dictionary<string, TemplateNode> ids = [];
    readonly List<TemplateFault> faults;

    TemplateChecks(List<TemplateFault> faults) => this.faults = faults;

    public static void Run(TemplateNode root, List<TemplateFault> faults)
    {
        var checks = new TemplateChecks(faults);
        // Must be finished before the check, since a reference may point to a node further down
        // the tree.
        checks.CollectIds(root);
        checks.Check(root, []);
    }

    /// <summary>Buttons that are named like a method of a component around them but call nothing.</summary>
    /// <param name="enclosing">The components in whose objects the node lies.</param>
    /// <param name="isBound">Whether a component binds buttons of a name itself.</param>
    public static IEnumerable<TemplateFault> FindUnboundButtons(TemplateNode node, ImmutableList<Type> enclosing,
        Func<Type, string, bool> isBound)
    {
        // The list is immutable, so the types added here reach the children but not the siblings.
        enclosing = enclosing.AddRange(node.Components.Select(static plan => plan.Type));
        // A button "Close" is reported if it has no Clicked field, a component on it or above it
        // has a public method Close, and isBound is false for all of these components.
        if (node.FindPlan(typeof(Button)) is { } button
            && !button.Fields.Exists(static field => field.Member.Name == nameof(Button.Clicked))
            && enclosing.Exists(type => type.GetMember(node.Name, MemberTypes.Method,
                BindingFlags.Public | BindingFlags.Instance).Length > 0)
            && !enclosing.Exists(type => isBound(type, node.Name)))
            yield return new TemplateFault(node.File, node.Line, $"the button '{node.Name}' calls nothing.");
        foreach (TemplateNode child in node.Children)
            foreach (TemplateFault fault in FindUnboundButtons(child, enclosing, isBound)) yield return fault;
    }

    void CollectIds(TemplateNode node)
    {
        if (node.Id is not null && !ids.TryAdd(node.Id, node)) Fault(node, node.Line, $"Two objects have the id '{node.Id}'.");
        foreach (TemplateNode child in node.Children) CollectIds(child);
    }

    void Check(TemplateNode node, List<TemplateNode> path)
    {
        // The path runs from the root to this node, itself included, and is where event calls
        // without an id look for their class. The node is removed again at the end, so that
        // siblings don't find its components.
        path.Add(node);
        foreach (ComponentPlan plan in node.Components)
        {
            foreach (FieldPlan field in plan.Fields) Check(node, path, $"{plan.Type.Name}.{field.Member.Name}", field.Value, field.Line);
            // Applies only to components from outside the engine's assembly. A list or an array of
            // references must be set just like a single reference.
            foreach (StoredMember member in StoredMember.Of(plan.Type))
                if (plan.Type.Assembly != typeof(Component).Assembly && TemplateReader.IsReference(member.ElementType ?? member.Type)
                    && !member.IsOptional && plan.FindField(member) is null)
                    Fault(node, plan.Line, $"{plan.Type.Name}.{member.Name} isn't set.");
        }
        foreach (TemplateNode child in node.Children) Check(child, path);
        path.RemoveAt(path.Count - 1);
    }

    void Check(TemplateNode node, List<TemplateNode> path, string name, FieldValue value, int line)
    {
        switch (value)
        {
            // This case has to come before the next one, whose lookup ids[reference.Id!] would
            // throw for an unknown id.
            case FieldValue.Reference { Id: { } id } reference when !ids.ContainsKey(id):
                Fault(node, line, $"{name}: no object has the id '{reference.Id}'.");
                break;
            case FieldValue.Reference reference when !Fits(reference.Node ?? ids[reference.Id!], reference.Type):
                Fault(node, line, $"{name} needs an object with a {reference.Type.Name}.");
                break;
            case FieldValue.ValueList list:
                foreach (FieldValue item in list.Values) Check(node, path, name, item, line);
                break;
            case FieldValue.Record record:
                foreach (FieldPlan field in record.Fields) Check(node, path, $"{name}.{field.Member.Name}", field.Value, field.Line);
                break;
            case FieldValue.Binding binding:
                foreach (EventCall call in binding.Calls) Check(node, path, name, call, UIEvent.GetArgumentType(binding.Event), line);
                break;
        }
    }

    /// <summary>
    /// With an id, only that object's components are searched. Without one, the reversed path puts
    /// the nearest node first, so a component on the node itself wins over one of the same class
    /// further up.
    /// </summary>
    void Check(TemplateNode node, List<TemplateNode> path, string name, EventCall call, Type? argument, int line)
    {
        Type? target = call.Id is { } id
            ? ids.GetValueOrDefault(id)?.Components.Find(plan => plan.Type.Name == call.Class)?.Type
            : path.AsEnumerable().Reverse().SelectMany(ancestor => ancestor.Components)
                .FirstOrDefault(plan => plan.Type.Name == call.Class)?.Type;
        // An unknown id in a call ends up here too, as its lookup gives no target.
        if (target is null) Fault(node, line, $"{name}: there is no {call.Class} here or above.");
        else if (EventBinder.Find(target, call, argument, out _) is null)
            Fault(node, line, $"{name}: {call.Class} has no method {call.Method} for this argument.");
    }

    /// <summary>
    /// A node without a rect can still be referred to as a Transform but not as a UIRect, unless it
    /// has a plan of that type.
    /// </summary>
    static bool Fits(TemplateNode node, Type type) =>
        type == typeof(SceneObject) || type == typeof(Transform) || type == typeof(UIRect) && node.Rect is not null
            || node.FindPlan(type) is not null;

    void Fault(TemplateNode node, int line, string message) => faults.Add(new TemplateFault(node.File, line, message));
}
