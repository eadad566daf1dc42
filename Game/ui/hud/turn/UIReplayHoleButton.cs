namespace Plumefrolic;

/// <summary>Leads to one hole of a recorded round.</summary>
public sealed class UIReplayHoleButton : Component
{
    public Q4Text holeText;
    public Q4Text holeScoreText;
    public SceneObject holeJumpingImage;

    public void SetButtonText(byte hole, sbyte score)
    {
        holeText.text = $"{hole}";
        holeScoreText.text = CUtil.GetParText(score);
    }

    /// <param name="current">This is the hole that is watched, or that the round jumps to.</param>
    public void SetHoleJumpingImage(bool current) => holeJumpingImage.Active = current;
}
