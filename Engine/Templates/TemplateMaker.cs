/*
 * Builds live objects from a template's plan in passes over the same tree. CreateObjects makes
 * sleeping objects with their components and notes them by node and by id. FillFields then walks
 * the tree again and sets the fields, with CreateValue turning each planned value into a real one
 * and calling itself for lists and records. Both maps must be complete by then, because references
 * and event calls are resolved through them. Waking the top object comes last.
 */
using System.Collections;

namespace Engine;

/// <summary>Makes the objects of a template: first all objects, then all fields, and only then do their hooks run.</summary>
sealed class TemplateMaker
{
    readonly Dictionary<TemplateNode, SceneObject> createdObjects = [];
    readonly Dictionary<string, SceneObject> ids = [];

    public static SceneObject Create(TemplateNode root, Transform? parent, bool active)
    {
        var maker = new TemplateMaker();
        SceneObject top = maker.CreateObjects(root, parent);
        maker.FillFields(root);
        // Has to happen before Wake, or the creation hooks of a hidden object would run at once.
        if (!active) top.Active = false;
        top.Wake();
        return top;
    }

    SceneObject CreateObjects(TemplateNode node, Transform? parent)
    {
        SceneObject newObject = SceneObject.CreateAsleep(node.Name, node.Active, node.Rect is not null);
        newObject.Tag = node.Tag;
        // A node without a layer takes that of its parent, which is already set because parents
        // are made first. At the root of the scene it falls back to 0.
        newObject.Layer = node.Layer ?? parent?.Object.Layer ?? 0;
        if (parent is not null) newObject.Transform.SetParent(parent, keepWorld: false);
        if (node.Rect is { } rect) rect.Apply(newObject.Rect);
        else newObject.Transform.LocalPosition = node.Position;
        newObject.Transform.LocalEuler = node.Euler;
        newObject.Transform.LocalScale = node.Scale;
        // The order matters: FillFields matches plans and components by position, so plan 0
        // belongs to Components[1].
        foreach (ComponentPlan plan in node.Components) newObject.Attach((Component)Activator.CreateInstance(plan.Type)!);

        createdObjects[node] = newObject;
        if (node.Id is not null) ids[node.Id] = newObject;
        foreach (TemplateNode child in node.Children) CreateObjects(child, newObject.Transform);
        return newObject;
    }

    void FillFields(TemplateNode node)
    {
        SceneObject owner = createdObjects[node];
        for (int i = 0; i < node.Components.Count; i++)
        {
            Component component = owner.Components[i + 1]; // the transform comes first
            foreach (FieldPlan field in node.Components[i].Fields)
                field.Member.Set(component, CreateValue(field.Value, field.Member.Type, component));
        }
        foreach (TemplateNode child in node.Children) FillFields(child);
    }

    /// <summary>
    /// The type is the declared one of the member and matters only for lists, which may have to
    /// become an array. The owner is passed down so that events can search upwards from its object.
    /// </summary>
    object? CreateValue(FieldValue value, Type type, Component owner) => value switch
    {
        FieldValue.Constant constant => constant.Value,
        FieldValue.Asset asset => Assets.Load(asset.Type, asset.Path),
        FieldValue.Reference reference => FindReferencedPart(reference),
        FieldValue.ValueList list => CreateList(list, type, owner),
        FieldValue.Record record => CreateRecord(record, owner),
        FieldValue.Binding binding => CreateEvent(binding, owner),
        _ => null,
    };

    /// <summary>
    /// Gives null if the id is unknown or the object lacks the component, and the field is then set
    /// to null.
    /// </summary>
    object? FindReferencedPart(FieldValue.Reference reference)
    {
        SceneObject? target = reference.Node is { } node ? createdObjects.GetValueOrDefault(node) : ids.GetValueOrDefault(reference.Id!);
        return reference.Type == typeof(SceneObject) ? target : target?.Get(reference.Type);
    }

    /// <summary>
    /// An array has its full length from the start and is filled by index, while a list starts
    /// empty and grows.
    /// </summary>
    object CreateList(FieldValue.ValueList list, Type type, Component owner)
    {
        var values = (IList)(type.IsArray ? Array.CreateInstance(list.ElementType, list.Values.Count) : Activator.CreateInstance(type)!);
        for (int i = 0; i < list.Values.Count; i++)
        {
            object? value = CreateValue(list.Values[i], list.ElementType, owner);
            if (type.IsArray) values[i] = value;
            else values.Add(value);
        }
        return values;
    }

    /// <summary>
    /// The record is held as an object, so even a struct stays in one box while its fields are set.
    /// </summary>
    object CreateRecord(FieldValue.Record record, Component owner)
    {
        object created = Activator.CreateInstance(record.Type)!;
        foreach (FieldPlan field in record.Fields) field.Member.Set(created, CreateValue(field.Value, field.Member.Type, owner));
        return created;
    }

    UIEvent CreateEvent(FieldValue.Binding binding, Component owner)
    {
        var uiEvent = (UIEvent)Activator.CreateInstance(binding.Event)!;
        // A call whose component or method can't be found is left out without a message;
        // TemplateChecks reports such calls when it is run on the template.
        foreach (EventCall call in binding.Calls)
        {
            Component? target = call.Id is { } id ? FindComponent(ids.GetValueOrDefault(id), call.Class)
                : FindComponentAbove(owner.Object, call.Class);
            if (target is not null
                && EventBinder.Find(target.GetType(), call, UIEvent.GetArgumentType(binding.Event), out object?[]? arguments) is { } method)
                uiEvent.Bind(target, method, arguments);
        }
        return uiEvent;
    }

    /// <summary>
    /// Compares the plain class name without its namespace, so a component of a derived class
    /// doesn't match the name of its base.
    /// </summary>
    static Component? FindComponent(SceneObject? target, string name) =>
        target?.Components.FirstOrDefault(component => component.GetType().Name == name);

    /// <summary>
    /// Starts at the object itself and doesn't stop at the top of the template: it goes on through
    /// the parent given to Create, so a call can reach a component of the surrounding scene.
    /// </summary>
    static Component? FindComponentAbove(SceneObject from, string name)
    {
        for (Transform? node = from.Transform; node is not null; node = node.Parent)
            if (FindComponent(node.Object, name) is { } found) return found;
        return null;
    }
}
