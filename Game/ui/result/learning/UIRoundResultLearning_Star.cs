namespace Plumefrolic;

/// <summary>A star of a near-pin lesson, at the largest distance for which it is given.</summary>
public sealed class UIRoundResultLearning_Star : Component
{
    public SceneObject m_Star;
    public Q4Text m_StarDistance;

    int limit;

    /// <param name="max">The distance in metres.</param>
    /// <param name="fraction">The position on the bar.</param>
    public void Place(int max, float fraction)
    {
        limit = max;
        m_StarDistance.text = DistanceUnits.GetDistanceString(max, "0.#");
        Rect.AnchorMin = Rect.AnchorMin with { X = fraction };
        Rect.AnchorMax = Rect.AnchorMax with { X = fraction };
        Rect.AnchoredPosition = Rect.AnchoredPosition with { X = 0f };
    }

    public void SetDistance(float distance) => m_Star.Active = distance <= limit;
}
