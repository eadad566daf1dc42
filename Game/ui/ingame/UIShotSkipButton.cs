namespace Plumefrolic;

/// <summary>Jumps to the end of a flight.</summary>
public sealed class UIShotSkipButton : UIGameBase
{
    public void OnSkip()
    {
        if (Golfer is { m_bMyPlayer: true } golfer) golfer.ShotSkipButtonAction();
        IsActive = false;
    }
}
