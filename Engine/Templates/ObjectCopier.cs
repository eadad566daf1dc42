/*
 * Duplicates a scene tree in two passes that share two maps from source to copy. CopyObjects first
 * builds sleeping objects and components from the top down and enters each pair in the maps. Copy
 * then goes through the component pairs and writes their stored members, with Remap translating
 * the values through the maps. The copy is woken last, when its fields are filled.
 */
using System.Collections;

namespace Engine;

/// <summary>Copies a living object with all below it. References inside the tree lead to the copies, all others stay.</summary>
sealed class ObjectCopier
{
    readonly Dictionary<SceneObject, SceneObject> objects = [];
    readonly Dictionary<Component, Component> components = [];

    public static SceneObject Copy(SceneObject source, Transform? parent)
    {
        var copier = new ObjectCopier();
        SceneObject copy = copier.CopyObjects(source, parent);
        // Needs the complete maps, because a field of the top object may refer to a component at
        // the bottom of the tree. Transforms are in the map only as targets of references, since
        // CopyObjects has already set their values.
        foreach ((Component from, Component to) in copier.components)
            foreach (StoredMember member in StoredMember.Of(from.GetType()))
                if (from is not Engine.Transform) member.Set(to, copier.Remap(member.Get(from)));
        copy.Wake();
        return copy;
    }

    SceneObject CopyObjects(SceneObject source, Transform? parent)
    {
        SceneObject copy = SceneObject.CreateAsleep(source.Name, source.Active, source.Transform is UIRect);
        (copy.Tag, copy.Layer) = (source.Tag, source.Layer);
        if (parent is not null) copy.Transform.SetParent(parent, keepWorld: false);
        if (source.Transform is UIRect rect) copy.Rect.CopyFrom(rect);
        else copy.Transform.LocalPosition = source.Transform.LocalPosition;
        copy.Transform.LocalRotation = source.Transform.LocalRotation;
        copy.Transform.LocalScale = source.Transform.LocalScale;

        objects[source] = copy;
        components[source.Transform] = copy.Transform;
        foreach (Component component in source.Components)
        {
            if (component is Engine.Transform) continue;
            var componentCopy = (Component)Activator.CreateInstance(component.GetType())!;
            // Set by hand because StoredMember.Collect leaves out the members of Component itself.
            componentCopy.Enabled = component.Enabled;
            copy.Attach(componentCopy);
            components[component] = componentCopy;
        }
        foreach (Transform child in source.Transform.Children) CopyObjects(child.Object, copy.Transform);
        return copy;
    }

    /// <summary>
    /// A value that has no case here and no TemplateRecordAttribute comes back as it is, so source
    /// and copy share it if its type is a class.
    /// </summary>
    object? Remap(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case SceneObject other:
                return objects.GetValueOrDefault(other, other);
            case Component other:
                return components.GetValueOrDefault(other, other);
            case UIEvent bound:
                return bound.CopyFor(target => components.GetValueOrDefault(target, target));
            // Arrays and lists are rebuilt, or a change to the copy's list would show in the
            // source too. Their elements go through Remap, so lists of references or records work
            // as well.
            case Array array:
                var copies = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
                for (int i = 0; i < array.Length; i++) copies.SetValue(Remap(array.GetValue(i)), i);
                return copies;
            case IList list when list.GetType().IsGenericType:
                var items = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (object? item in list) items.Add(Remap(item));
                return items;
        }
        if (!value.GetType().IsDefined(typeof(TemplateRecordAttribute), false)) return value;
        object record = Activator.CreateInstance(value.GetType())!;
        foreach (StoredMember member in StoredMember.Of(value.GetType())) member.Set(record, Remap(member.Get(value)));
        return record;
    }
}
