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
    Routine? leaveRoutine;
    StoryTween? popTween;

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

    public void SetName(string speaker)
    {
        nameText?.text = speaker == "" ? "" : StoryCast.GetName(speaker);
        if (speaker != "") nameBg?.Face = StoryCast.GetPlateColor(speaker);
    }

    public void SetText(string text, int length)
    {
        novelText.text = text;
        novelText.DisplayLength = length;
    }

    public void SetState(eMessageState newState)
    {
        if (state == newState) return;
        state = newState;
        leaveRoutine?.Stop();
        moveChild.Object.Active = newState != eMessageState.Hide;
        moveChild.AnchoredPosition = bottomPos;
        group.Alpha = 1f;
        if (newState == eMessageState.Hide) SetName("");
        if (newState != eMessageState.Show) return;
        Transform.MoveToFront();
        if (transitionTween)
            popTween = new StoryTween(size => moveChild.LocalScale = new Vector3(size, size, 1f), 0.2f, TweenEasingType.easeInOutCubic);
        popTween?.Step(0f);
        state = eMessageState.Highlight;
    }

    protected override void OnFrame() => popTween?.Step(Clock.Delta);

    public void DisableTalkBox()
    {
        if (state == eMessageState.Hide) return;
        leaveRoutine?.Stop();
        leaveRoutine = StartRoutine(OnDisableTalkBox());
    }

    IEnumerator OnDisableTalkBox()
    {
        while (moveChild.AnchoredPosition != topPos)
        {
            Vector2 offset = topPos - moveChild.AnchoredPosition;
            float step = MoveSpeed * Clock.Delta;
            moveChild.AnchoredPosition = offset.Length() <= step ? topPos : moveChild.AnchoredPosition + Vector2.Normalize(offset) * step;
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
