namespace Plumefrolic;

/// <content>A golfer may take the ball up.</content>
public sealed partial class CBall
{
    Transform? hand;

    public void AttachToHand(Transform hand)
    {
        this.hand = hand;
        SetActive(true);
        shadow.Enabled = false;
    }

    /// <summary>Puts the ball back where it lies.</summary>
    public void Detach()
    {
        if (hand is null) return;
        hand = null;
        EnableRender(true);
        Refresh();
    }

    protected override void OnLateFrame()
    {
        if (hand is not null) Transform.Position = hand.Position;
    }
}
