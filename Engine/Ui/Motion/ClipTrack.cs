using System.Numerics;

namespace Engine;

/// <summary>A clip's effect on one object. Properties without a curve aren't changed.</summary>
[TemplateRecord]
public sealed class ClipTrack
{
    /// <summary>The path of names from the player's object; empty for the object itself.</summary>
    public string Node = "";

    /// <summary>In the UI, the offset from the position in the layout.</summary>
    [Optional] public Curve? ShiftX, ShiftY;

    /// <summary>The position relative to the parent.</summary>
    [Optional] public Curve? X, Y, Z;

    /// <summary>In degrees. Turn is the rotation about z, as for all rotations in the UI.</summary>
    [Optional] public Curve? TurnX, TurnY, Turn;

    [Optional] public Curve? Scale, ScaleX, ScaleY;

    [Optional] public Curve? Width, Height;

    [Optional] public Curve? Alpha;

    /// <summary>Above one half the object is active.</summary>
    [Optional] public Curve? Active;

    /// <summary>The fill of an image, the age of a word, the value of a bar.</summary>
    [Optional] public Curve? Value;

    /// <summary>How far the colour is from the first to the second, from 0 to 1.</summary>
    [Optional] public Curve? Tint;

    public Color From = Color.White;

    public Color To = Color.White;

    /// <summary>The number of the sprite that is shown.</summary>
    [Optional] public Curve? Frame;

    public List<Sprite> Sprites = [];

    public float Length
    {
        get
        {
            float length = 0f;
            foreach (Curve? curve in (ReadOnlySpan<Curve?>)[ShiftX, ShiftY, X, Y, Z, TurnX, TurnY, Turn, Scale, ScaleX, ScaleY,
                Width, Height, Alpha, Active, Value, Tint, Frame])
                length = Math.Max(length, curve?.Length ?? 0f);
            return length;
        }
    }

    internal void ApplyPose(Transform target, float time)
    {
        if (target is UIRect rect)
        {
            if (ShiftX is not null || ShiftY is not null)
                rect.Shift = new Vector2(ShiftX?.At(time) ?? rect.Shift.X, ShiftY?.At(time) ?? rect.Shift.Y);
            if (Width is not null || Height is not null) rect.Resize(Width?.At(time) ?? rect.Size.X, Height?.At(time) ?? rect.Size.Y);
        }
        if (X is not null || Y is not null || Z is not null)
        {
            Vector3 point = target.LocalPosition;
            target.LocalPosition = new Vector3(X?.At(time) ?? point.X, Y?.At(time) ?? point.Y, Z?.At(time) ?? point.Z);
        }
        if (TurnX is not null || TurnY is not null || Turn is not null)
        {
            Vector3 euler = target.LocalEuler;
            target.LocalEuler = new Vector3(TurnX?.At(time) ?? euler.X, TurnY?.At(time) ?? euler.Y, Turn?.At(time) ?? euler.Z);
        }
        if (Scale is not null || ScaleX is not null || ScaleY is not null)
        {
            Vector3 scale = Scale is null ? target.LocalScale : new Vector3(Scale.At(time));
            target.LocalScale = new Vector3(ScaleX?.At(time) ?? scale.X, ScaleY?.At(time) ?? scale.Y, scale.Z);
        }
        ApplyAppearance(target.Object, time);
    }

    void ApplyAppearance(SceneObject target, float time)
    {
        if (Alpha is not null) target.GetOrAdd<UIGroup>().Alpha = Alpha.At(time);
        if (Value is not null && target.Get<IAnimatedValue>() is { } valued) valued.AnimatedValue = Value.At(time);
        if (Tint is not null && target.Get<Graphic>() is { } graphic) graphic.Color = Color.Lerp(From, To, Tint.At(time));
        if (Frame is not null && Sprites.Count > 0 && target.Get<Image>() is { } image)
            image.Sprite = Sprites[Math.Clamp((int)Frame.At(time), 0, Sprites.Count - 1)];
        if (Active is not null) target.Active = Active.At(time) > 0.5f;
    }
}
