namespace Plumefrolic;

/// <summary>A shot of the near-pin game: whether it is being played, and its distance to the pin.</summary>
public sealed class UIMinigameProgressSlot : Component
{
    public Q4Text distanceText;
    public SceneObject shotProgressing;
    public SceneObject m_Played;

    public void SetUIShotProgress(SHOT_PROGRESS progress) =>
        (shotProgressing.Active, m_Played.Active) = (progress == SHOT_PROGRESS.PROGRESSING, progress == SHOT_PROGRESS.END);

    public void SetRemainDistance(float remainDistance) => distanceText.text = UIMinigameDistanceInfo.FormatWithUnit(remainDistance);

    public void DisableRemainDistance() => distanceText.text = $"- {DistanceUnits.GetDistanceUnitString()}";
}
