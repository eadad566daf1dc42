using System.Collections;

namespace Engine;

/// <summary>Makes the objects of a template: first all objects, then all fields, and only then do their hooks run.</summary>
sealed class TemplateMaker
{
    readonly Dictionary<TemplateNode, SceneObject> made = [];
    readonly Dictionary<string, SceneObject> ids = [];

    public static SceneObject Make(TemplateNode root, Transform? parent, bool active)
    {
        var maker = new TemplateMaker();
        SceneObject top = maker.MakeObjects(root, parent);
        maker.FillFields(root);
        if (!active) top.Active = false;
        top.Wake();
        return top;
    }

    SceneObject MakeObjects(TemplateNode node, Transform? parent)
    {
        SceneObject created = SceneObject.CreateAsleep(node.Name, node.Active, node.Rect is not null);
        created.Tag = node.Tag;
        created.Layer = node.Layer ?? parent?.Object.Layer ?? 0;
        if (parent is not null) created.Transform.SetParent(parent, keepWorld: false);
        if (node.Rect is { } rect) rect.Apply(created.Rect);
        else created.Transform.LocalPosition = node.Position;
        created.Transform.LocalEuler = node.Euler;
        created.Transform.LocalScale = node.Scale;
        foreach (ComponentPlan plan in node.Components) created.Attach((Component)Activator.CreateInstance(plan.Type)!);

        made[node] = created;
        if (node.Id is not null) ids[node.Id] = created;
        foreach (TemplateNode child in node.Children) MakeObjects(child, created.Transform);
        return created;
    }

    void FillFields(TemplateNode node)
    {
        SceneObject owner = made[node];
        for (int i = 0; i < node.Components.Count; i++)
        {
            Component component = owner.Components[i + 1]; // the transform comes first
            foreach (FieldPlan field in node.Components[i].Fields)
                field.Member.Set(component, Value(field.Value, field.Member.Type, component));
        }
        foreach (TemplateNode child in node.Children) FillFields(child);
    }

    object? Value(FieldValue value, Type type, Component owner) => value switch
    {
        FieldValue.Constant constant => constant.Value,
        FieldValue.Asset asset => Assets.Load(asset.Type, asset.Path),
        FieldValue.Reference reference => Part(reference),
        FieldValue.Many many => Many(many, type, owner),
        FieldValue.Record record => Record(record, owner),
        FieldValue.Binding binding => Bind(binding, owner),
        _ => null,
    };

    object? Part(FieldValue.Reference reference)
    {
        SceneObject? target = reference.Node is { } node ? made.GetValueOrDefault(node) : ids.GetValueOrDefault(reference.Id!);
        return reference.Type == typeof(SceneObject) ? target : target?.Get(reference.Type);
    }

    object Many(FieldValue.Many many, Type type, Component owner)
    {
        var values = (IList)(type.IsArray ? Array.CreateInstance(many.ElementType, many.Values.Count) : Activator.CreateInstance(type)!);
        for (int i = 0; i < many.Values.Count; i++)
        {
            object? value = Value(many.Values[i], many.ElementType, owner);
            if (type.IsArray) values[i] = value;
            else values.Add(value);
        }
        return values;
    }

    object Record(FieldValue.Record record, Component owner)
    {
        object made = Activator.CreateInstance(record.Type)!;
        foreach (FieldPlan field in record.Fields) field.Member.Set(made, Value(field.Value, field.Member.Type, owner));
        return made;
    }

    UIEvent Bind(FieldValue.Binding binding, Component owner)
    {
        var bound = (UIEvent)Activator.CreateInstance(binding.Event)!;
        foreach (EventCall call in binding.Calls)
        {
            Component? target = call.Id is { } id ? Named(ids.GetValueOrDefault(id), call.Class) : Above(owner.Object, call.Class);
            if (target is not null
                && EventBinder.Find(target.GetType(), call, UIEvent.ArgumentType(binding.Event), out object?[]? arguments) is { } method)
                bound.Bind(target, method, arguments);
        }
        return bound;
    }

    static Component? Named(SceneObject? holder, string name) =>
        holder?.Components.FirstOrDefault(component => component.GetType().Name == name);

    static Component? Above(SceneObject from, string name)
    {
        for (Transform? node = from.Transform; node is not null; node = node.Parent)
            if (Named(node.Object, name) is { } found) return found;
        return null;
    }
}
