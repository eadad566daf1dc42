using System.Numerics;

namespace Plumefrolic;

/// <content>Lets a golfer pick up the ball.</content>
public sealed partial class CBall
{
    /// <summary>The scale in a golfer's hand. On the course, the ball is drawn larger so that it is visible.</summary>
    const float SizeInHand = 0.5f;

    Transform? hand;

    public void AttachToHand(Transform hand)
    {
        this.hand = hand;
        SetActive(true);
        SetScale(SizeInHand);
        shadow.Enabled = false;
    }

    /// <summary>Puts the ball back on the ground.</summary>
    public void Detach()
    {
        if (hand is null) return;
        hand = null;
        SetScale(1f);
        EnableRender(true);
        Refresh();
    }

    void SetScale(float scale)
    {
        if (m_BallObject is not null) m_BallObject.Transform.LocalScale = new Vector3(scale);
    }

    protected override void OnLateFrame()
    {
        if (hand is not null) Transform.Position = hand.Position;
    }
}
