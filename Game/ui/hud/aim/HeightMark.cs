using System.Numerics;

namespace Plumefrolic;

/// <summary>The corner of a marker that says how much higher or lower than the ball a place lies; nothing where it is about level.</summary>
readonly record struct HeightMark(SceneObject Group, Image Arrow, Q4IngameImageText Number, Q4Text Word)
{
    const float LeastHeight = 0.05f;

    /// <summary>As on the greens.</summary>
    static readonly Color Higher = Color.Parse("#FF8A6B"), Lower = Color.Parse("#8CF0C9");

    public void Show(float height)
    {
        Group.Active = MathF.Abs(height) >= LeastHeight;
        if (!Group.Active) return;
        bool up = height > 0f;
        Number.SetFloat(MathF.Abs(height));
        Arrow.Color = up ? Higher : Lower;
        Arrow.Transform.LocalScale = new Vector3(1f, up ? 1f : -1f, 1f);
        string word = up ? "HUD_HIGHER" : "HUD_LOWER";
        if (Word.TextKey != word) Word.TextKey = word;
    }
}
