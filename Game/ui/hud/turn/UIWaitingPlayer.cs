namespace Plumefrolic;

/// <summary>Explains that the hole starts when all players are ready.</summary>
public sealed class UIWaitingPlayer : UIGameBase
{
    public void HideWaitingUI() => IsActive = false;
}
