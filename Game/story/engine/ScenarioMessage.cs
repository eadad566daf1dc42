using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>A text box of a speaker. When somebody else speaks, it moves up and disappears.</summary>
public sealed class ScenarioMessage : Component
{
    const float MoveSpeed = 1000f;
    const float FadeSpeed = 8f;

    public Q4TextForEpisode novelText;
    [Optional] public Leaf? nameBg;
    [Optional] public Q4Text? nameText;
    public UIRect moveChild;
    public Vector2 bottomPos;
    public Vector2 topPos;

    /// <summary>Whether it pops up when it is shown.</summary>
    public bool transitionTween;

    eMessageState state = eMessageState.Normal;
    UIGroup group;
    Routine? leaving;
    PortraitChange? pop;

    public enum eMessageState
    {
        Normal,
        Highlight,
        Hide,
        Show,
    }

    protected override void OnCreated() => group = moveChild.Object.GetOrAdd<UIGroup>();

    public eMessageState GetState() => state;

    public Q4TextForEpisode GetNovelText() => novelText;

    public void SetName(string place)
    {
        nameText?.text = place == "" ? "" : StoryCast.NameOf(place);
        if (place != "") nameBg?.Face = StoryCast.ColorOf(place);
    }

    public void SetText(string text, int length)
    {
        novelText.text = text;
        novelText.DisplayLength = length;
    }

    public void SetState(eMessageState wanted)
    {
        if (state == wanted) return;
        state = wanted;
        leaving?.Stop();
        moveChild.Object.Active = wanted != eMessageState.Hide;
        moveChild.AnchoredPosition = bottomPos;
        group.Alpha = 1f;
        if (wanted == eMessageState.Hide) SetName("");
        if (wanted != eMessageState.Show) return;
        Transform.MoveToFront();
        if (transitionTween)
            pop = new PortraitChange(size => moveChild.LocalScale = new Vector3(size, size, 1f), 0.2f, TweenEasingType.easeInOutCubic);
        pop?.Step(0f);
        state = eMessageState.Highlight;
    }

    protected override void OnFrame() => pop?.Step(Clock.Delta);

    public void DisableTalkBox()
    {
        if (state == eMessageState.Hide) return;
        leaving?.Stop();
        leaving = StartRoutine(OnDisableTalkBox());
    }

    IEnumerator OnDisableTalkBox()
    {
        while (moveChild.AnchoredPosition != topPos)
        {
            Vector2 way = topPos - moveChild.AnchoredPosition;
            float step = MoveSpeed * Clock.Delta;
            moveChild.AnchoredPosition = way.Length() <= step ? topPos : moveChild.AnchoredPosition + Vector2.Normalize(way) * step;
            yield return null;
        }
        while (group.Alpha > 0f)
        {
            group.Alpha -= FadeSpeed * Clock.Delta;
            yield return null;
        }
        SetText("", 0);
        SetState(eMessageState.Hide);
    }
}
