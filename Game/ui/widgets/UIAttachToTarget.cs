using System.Numerics;

namespace Plumefrolic;

/// <summary>Keeps a rectangle at the position of another one, even on another canvas, and hides it together with that one.</summary>
public sealed class UIAttachToTarget : Component
{
    UIRect? target;

    UIGroup Group => field ??= Object.GetOrAdd<UIGroup>();

    public UITutorialInGameUI.eShowUIAnchor Anchor { get; set; }

    /// <summary>The target's object; null while it is hidden.</summary>
    public SceneObject? VisibleTarget => target is { Object: { Destroyed: false, ActiveInScene: true } targetObject } ? targetObject : null;

    /// <summary>The target's area, relative to the centre of the screen; null without a target.</summary>
    public Area? TargetArea => target is { Object.Destroyed: false } ? SpeechPlacement.GetArea(target) : null;

    public bool IsAttachTarget { get; set; } = true;

    public void SetTargetInfo(UIRect newTarget, UITutorialInGameUI.eShowUIAnchor anchor, bool isAttached = true)
    {
        (target, Anchor, IsAttachTarget) = (newTarget, anchor, isAttached);
        Follow();
    }

    protected override void OnLateFrame()
    {
        if (IsAttachTarget) Follow();
        Group.Alpha = VisibleTarget is null ? 0f : 1f;
    }

    void Follow()
    {
        if (target is not { Object.Destroyed: false }) return;
        Area bounds = target.Bounds;
        float height = Anchor switch
        {
            UITutorialInGameUI.eShowUIAnchor.TOP => bounds.Top,
            UITutorialInGameUI.eShowUIAnchor.BOTTOM => bounds.Y,
            _ => bounds.Center.Y,
        };
        Transform.Position =
            target.ToWorldPoint(new Vector3(Anchor == UITutorialInGameUI.eShowUIAnchor.RIGHT ? bounds.Right : bounds.Center.X, height, 0f));
    }
}
