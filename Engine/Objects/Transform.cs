using System.Numerics;

namespace Engine;

/// <summary>
/// The position, rotation and scale of a scene object, relative to its parent. The world is left-handed: x right, y up, z forward; metres
/// and degrees. A positive rotation about y takes forward to the right.
/// </summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 toWorld = Matrix4x4.Identity;
    bool isStale = true;

    public Transform? Parent { get; private set; }

    public IReadOnlyList<Transform> Children => children;

    /// <summary>The same for code that iterates every frame: a list doesn't allocate an enumerator.</summary>
    internal List<Transform> ChildList => children;

    public int ChildCount => children.Count;

    public Transform Child(int index) => children[index];

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            OnMoved();
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Invalidate();
        }
    }

    /// <summary>Degrees about x, y and z, applied in the order z, x, y.</summary>
    public Vector3 LocalEuler
    {
        get => Turn.ToEuler(localRotation);
        set => LocalRotation = Turn.FromEuler(value);
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 Euler
    {
        get => Turn.ToEuler(Rotation);
        set => Rotation = Turn.FromEuler(value);
    }

    /// <summary>The scale in the world, exact unless a parent is both rotated and unevenly scaled.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : Parent.WorldScale * localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Matrix4x4 ToWorld
    {
        get
        {
            if (!isStale) return toWorld;
            Matrix4x4 local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = localPosition;
            toWorld = Parent is null ? local : local * Parent.ToWorld;
            isStale = false;
            return toWorld;
        }
    }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 ToLocalPoint(Vector3 world) =>
        Matrix4x4.Invert(ToWorld, out Matrix4x4 toLocal) ? Vector3.Transform(world, toLocal) : Vector3.Zero;

    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    public void LookAt(Vector3 target, Vector3? up = null) => Rotation = Turn.Look(target - Position, up ?? Vector3.UnitY);

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.OnChildrenChanged();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (ReferenceEquals(parent, Parent)) return;
        for (Transform? above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"'{Object.Path}' can't be placed below itself.");

        bool wasActive = Object.ActiveInScene;
        (Vector3 position, Quaternion rotation) = (Position, Rotation);
        Parent?.RemoveChild(this);
        Parent = parent;
        if (parent is null)
        {
            Object.Scene.AddRoot(Object);
        }
        else
        {
            Object.Scene.RemoveRoot(Object);
            parent.children.Add(this);
            parent.OnChildrenChanged();
            SetScene(parent.Object.Scene);
        }
        OnParentChanged();
        if (keepWorld) (Position, Rotation) = (position, rotation);
        Invalidate();
        bool isActive = Object.ActiveInScene;
        if (wasActive != isActive) Object.ApplyActive(isActive);
    }

    void SetScene(Scene scene)
    {
        Object.Scene = scene;
        foreach (Transform child in children) child.SetScene(scene);
    }

    internal void Detach()
    {
        Parent?.RemoveChild(this);
        Parent = null;
    }

    void RemoveChild(Transform child)
    {
        children.Remove(child);
        OnChildrenChanged();
    }

    /// <summary>A descendant by its path of names, hidden ones included.</summary>
    public Transform? Find(string path)
    {
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> firstName = slash < 0 ? path : path.AsSpan(0, slash);
        foreach (Transform child in children)
            if (firstName.SequenceEqual(child.Object.Name))
                return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>The first descendant of that name at any depth, hidden ones included.</summary>
    public Transform? FindDescendant(string name)
    {
        foreach (Transform child in children)
            if (child.Object.Name == name) return child;
            else if (child.FindDescendant(name) is { } found) return found;
        return null;
    }

    private protected virtual void OnChildrenChanged() { }

    private protected virtual void OnParentChanged() { }

    /// <summary>Called when the local position is set directly.</summary>
    private protected virtual void OnMoved() { }

    /// <summary>Sets the local position on behalf of the layout, without calling <see cref="OnMoved"/>.</summary>
    private protected void MoveByLayout(Vector3 local)
    {
        if (localPosition == local) return;
        localPosition = local;
        Invalidate();
    }

    void Invalidate()
    {
        if (isStale) return; // a matrix of a child can't be up to date while this one isn't, so all below are stale, too
        isStale = true;
        foreach (Transform child in children) child.Invalidate();
    }
}
