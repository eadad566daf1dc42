namespace Plumefrolic;

/// <summary>Steps that wait for the player, or for an event in the game.</summary>
static class WaitingSteps
{
    /// <summary>Waits until the golfer or the gauge reports the event.</summary>
    public static void WaitForReport(TutorialStep step) => step.MakeCurrent();

    static bool IsNamed(this TutorialStep step, string? name) => step.Values[0].Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>Passes the name of each clicked button to the step.</summary>
    public static void SubscribeToClicks(this TutorialStep step, Action<string> onClicked)
    {
        UIManager manager = UIManager.Instance!;
        manager.ButtonClickCallback += onClicked;
        step.AddCleanup(() => manager.ButtonClickCallback -= onClicked);
    }

    public static void WaitForClick(TutorialStep step) => step.SubscribeToClicks(name =>
    {
        if (step.IsNamed(name)) step.Complete();
    });

    public static void WaitForButtonDown(TutorialStep step)
    {
        UIManager manager = UIManager.Instance!;
        manager.ButtonDownCallback += OnButtonDown;
        step.AddCleanup(() => manager.ButtonDownCallback -= OnButtonDown);

        void OnButtonDown(string name)
        {
            if (step.IsNamed(name)) step.Complete();
        }
    }

    /// <summary>
    /// Waits for a click on a button, which has no effect until the server has saved the player's progress. All other buttons are disabled
    /// until then.
    /// </summary>
    public static void WaitForClickAndSave(TutorialStep step)
    {
        if (!step.Values.TryRead(1, out byte flag)) return;
        UIManager manager = UIManager.Instance!;
        bool isSaving = false;
        manager.ButtonClickWaitFlagCallback += OnClicked;
        step.AddCleanup(() => manager.ButtonClickWaitFlagCallback -= OnClicked);

        void OnClicked(string name, Action click)
        {
            if (isSaving || !step.IsNamed(name)) return;
            isSaving = true;
            MemorySteps.SendFlag(flag, click + step.Complete);
        }
    }

    public static void WaitForCameraState(TutorialStep step)
    {
        CameraManager cameraManager = RoundCamera;
        cameraManager.OnChangedStateCallback += OnStateChanged;
        step.AddCleanup(() => cameraManager.OnChangedStateCallback -= OnStateChanged);

        void OnStateChanged(State? state)
        {
            if (step.IsNamed(state?.GetType().Name)) step.Complete();
        }
    }

    /// <summary>Waits until the tour's menu has finished its welcome, and shows the way to the first tee.</summary>
    public static void WaitForTourMenu(TutorialStep step)
    {
        step.OnEachFrame = _ =>
        {
            if (UIWindowManager.Instance?.CurrentMenuBase is UICompetition { m_currentState: UICompetition.STATE.MAIN }) step.Complete();
        };
        step.MakeCurrent();
    }

    /// <summary>Waits until all prizes of a box are visible, and the window can be closed.</summary>
    public static void WaitForPrizes(TutorialStep step)
    {
        if (UIWindowManager.Instance?.GetPopup<UI_GachaResult>() is not { } resultPopup) return;
        step.OnEachFrame = _ =>
        {
            if (resultPopup == null || resultPopup.m_OKBtn.Active) step.Complete();
        };
        step.MakeCurrent();
    }

    /// <summary>Waits until the open page of the league's newspaper is closed, if there is one.</summary>
    public static void WaitForNewspaperClose(TutorialStep step)
    {
        if (UIWindowManager.Instance?.GetPopup<UINewsfeedItem>() is { } newspaper) CompleteOnClose(step, newspaper);
        else step.Complete();
    }

    static void CompleteOnClose(TutorialStep step, UIPopupBase popup)
    {
        popup.CloseCallbackForTutorial += OnClosed;
        step.AddCleanup(() => popup.CloseCallbackForTutorial -= OnClosed);

        void OnClosed()
        {
            Quests.SubjectPopup = null; // what comes next is about something else
            step.Complete();
        }
    }

    /// <summary>Waits until any popup opens. If it isn't the expected one, another step follows.</summary>
    public static void WaitForPopup(TutorialStep step)
    {
        if (step.Values.Count != 2 || UIWindowManager.Instance is not { } windows) return;
        windows.OpenPopupCallback += OnPopupOpened;
        step.AddCleanup(() => windows.OpenPopupCallback -= OnPopupOpened);

        void OnPopupOpened(string name)
        {
            Quests.SubjectPopup = windows.MostSignificantPopup;
            step.Branch(name == step.Values[0], elseField: 1);
        }
    }

    public static void WaitForPopupClose(TutorialStep step)
    {
        if (UIWindowManager.Instance?.FindPopup(step.Values[0]) is { } popup) CompleteOnClose(step, popup);
    }
}
