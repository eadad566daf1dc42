namespace Plumefrolic;

/// <summary>Tells that the hole begins when all players are there.</summary>
public sealed class UIWaitingPlayer : UIGameBase
{
    public void HideWaitingUI() => IsActive = false;
}
