namespace Plumefrolic;

/// <summary>Shows and hides objects that may be missing or already destroyed.</summary>
public static class ObjectExtensions
{
    public static void SetNullableActive(this SceneObject? target, bool active)
    {
        if (target != null) target.Active = active;
    }

    public static void SetNullableActive(this Component? target, bool active)
    {
        if (target != null) target.Object.Active = active;
    }
}
