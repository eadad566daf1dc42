using System.Numerics;

namespace Plumefrolic;

/// <summary>The part of a marker that shows how much higher or lower than the ball a place is.</summary>
readonly record struct HeightMark(Image Arrow, Q4IngameImageText Number)
{
    /// <summary>Smaller values would be shown as "0.0".</summary>
    const float MinHeight = 0.05f;

    static readonly Color Level = Color.Parse("#FFF25E"), Higher = Color.Parse("#FF8066"), Lower = Color.Parse("#6EFFF5");

    public void Show(float height)
    {
        bool isLevel = MathF.Abs(height) < MinHeight, isUp = height > 0f;
        Arrow.Object.Active = !isLevel;
        Arrow.Transform.LocalScale = new Vector3(1f, isUp ? 1f : -1f, 1f);
        Arrow.Color = isLevel ? Level : isUp ? Higher : Lower;
        Number.SetFloat(MathF.Abs(height));
        Number.SetColor(Arrow.Color);
    }
}
