namespace Plumefrolic;

/// <summary>Jumps to a hole of a recorded round.</summary>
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

    /// <param name="current">Whether this is the hole that is watched, or the destination of a jump.</param>
    public void SetHoleJumpingImage(bool current) => holeJumpingImage.Active = current;
}
