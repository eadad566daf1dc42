using static Plumefrolic.UITutorialInGameUI;

namespace Plumefrolic;

/// <summary>Steps that lock the screen except for one control, and point at it.</summary>
static class ScreenSteps
{
    public const string BlockReason = "TUTORIAL";

    const string ScreenPrefix = "SCREEN";

    static UIManager Manager => UIManager.Instance!;

    static UITutorialInGameControl Overlay => Quests.UITutorialInGameControl;

    /// <summary>Unlocks everything that a cancelled lesson has locked, and hides all marks.</summary>
    public static void UnlockAll()
    {
        if (UIManager.Instance?.IsContainsBlock(BlockReason) == true || UIManager.Instance?.EnableQ4Buttons == false) EnableAll(true);
        Quests.HideTutorialUI();
    }

    static void EnableAll(bool isOn)
    {
        Manager.AllBlockInteractableQ4Button(!isOn);
        if (isOn) Manager.RemoveInputBlock(BlockReason);
        else Manager.AddInputBlock(BlockReason);
    }

    public static void EnableAllButtons(TutorialStep step)
    {
        if (step.Values.ReadSwitch(0) is not { } isOn) return;
        EnableAll(isOn);
        step.Complete();
    }

    /// <summary>Enables a button, or a kind of input on the course if the name starts with SCREEN_.</summary>
    public static void EnableButton(TutorialStep step)
    {
        if (GetInputBlock(step) is { } inputBlock)
        {
            Manager.RemoveInputBlockType(UIManager.eInputBlockType.press);
            Manager.RemoveInputBlockType(UIManager.eInputBlockType.up);
            Manager.RemoveInputBlockType(inputBlock);
        }
        else
        {
            Enable(step.Values[0]);
        }
        step.Complete();
    }

    static void Enable(string button)
    {
        Manager.RemoveUITouchBlock(BlockReason);
        Manager.BlockInteractableQ4Button(button, isInteractable: true);
    }

    public static void EnableLeadersButton(TutorialStep step)
    {
        Enable(GetLeaderName(step.Values[0]));
        step.Complete();
    }

    /// <summary>The name of the leader's button, for buttons that exist once for each golfer.</summary>
    static string GetLeaderName(string name) => $"{name}{(int)Golfers.m_leaderCharacter:D2}";

    public static void DisableButton(TutorialStep step)
    {
        if (GetInputBlock(step) is { } inputBlock) Manager.AddInputBlockType(inputBlock);
        else Manager.BlockInteractableQ4Button(step.Values[0], isInteractable: false);
        step.Complete();
    }

    static UIManager.eInputBlockType? GetInputBlock(TutorialStep step) =>
        step.Values[0] is var name && name.StartsWith(ScreenPrefix, StringComparison.Ordinal)
        && name.Length > ScreenPrefix.Length
        && Enum.TryParse(name[(ScreenPrefix.Length + 1)..], ignoreCase: true, out UIManager.eInputBlockType inputBlock)
            ? inputBlock : null;

    public static void EnableScrolling(TutorialStep step)
    {
        ScrollView? list = Manager.Object.GetAllInChildren<ScrollView>(includeHidden: true)
            .Find(view => view.Object.Name == step.Values[0]);
        if (list is null || step.Values.ReadSwitch(1) is not { } isOn) return;
        list.Enabled = isOn;
        step.Complete();
    }

    /// <summary>
    /// Shows an element. The values are its name, the target, the anchor, the animation, and whether it follows the target. If there are
    /// six, the last one says whether everything else is dimmed, and the element always follows.
    /// </summary>
    public static void Show(TutorialStep step) => Show(step, step.Values[1]);

    public static void ShowAtLeader(TutorialStep step) => Show(step, GetLeaderName(step.Values[1]));

    static void Show(TutorialStep step, string target)
    {
        StepValues values = step.Values;
        Overlay.ShowUI(new TutorialMark(values[0], target)
        {
            Anchor = values.ReadEnum(2, eShowUIAnchor.CENTER), State = values.ReadEnum(3, AnimationStatePlayer.ePlayState.OPEN),
            FollowsTarget = values.Count != 5 || values.ReadBool(4, defaultValue: true), HasCover = values.Count != 6
            || values.ReadBool(5, defaultValue: true),
        });
        step.Complete();
    }

    public static void ShowInSize(TutorialStep step)
    {
        StepValues values = step.Values;
        Overlay.ShowUI(new TutorialMark(values[0], values[1])
        {
            FitsTarget = true, State = values.ReadEnum(2, AnimationStatePlayer.ePlayState.OPEN),
            FollowsTarget = values.ReadBool(3, defaultValue: true),
        });
        step.Complete();
    }

    public static void Highlight(TutorialStep step)
    {
        if (!step.Values.TryRead(1, out float width) || !step.Values.TryRead(2, out float height)) return;
        Overlay.ShowHighLightUI(step.Values[0], new System.Numerics.Vector2(width, height));
        step.Complete();
    }

    public static void HighlightShape(TutorialStep step)
    {
        if (step.Values.Count != 1) return;
        Overlay.ShowHighLightUI(step.Values[0], size: null);
        step.Complete();
    }

    public static void Hide(TutorialStep step)
    {
        Overlay.HideUI(step.Values[0]);
        step.Complete();
    }

    /// <summary>Shows the parts of a lesson's HUD: the exit, the pages and the task.</summary>
    public static void ShowLessonScreen(TutorialStep step)
    {
        if (step.Values.Count != 3) return;
        UIWindowManager.Instance?.InGame?.ShowCourseGameTipEnterUI(step.Values.ReadSwitch(0) == true, step.Values.ReadSwitch(1) == true,
            step.Values.ReadSwitch(2) == true);
        step.Complete();
    }
}
