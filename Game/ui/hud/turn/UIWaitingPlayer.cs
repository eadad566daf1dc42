namespace Plumefrolic;

/// <summary>Tells that the hole begins when all players are there.</summary>
public sealed class UIWaitingPlayer : UIGameBase
{
    public void HideWaitingUI() => IsActive = false;

    /// <summary>In online stroke play the notice covers the screen, but the cards stay on top: they show who is still missing.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            if (Room.IsMultiStrokeRule && Hud is { CurrentUINameCardGroup: { } cards } hud)
            {
                if (!value && hud.GetGameUI<UIPetInfo>() is { } caddie) cards.Transform.SiblingIndex = caddie.Transform.SiblingIndex;
                else if (value && cards.IsActive) cards.Transform.SiblingIndex = Transform.SiblingIndex + 1;
            }
            base.IsActive = value;
        }
    }
}
