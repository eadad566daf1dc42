/*
 * Checks how popups, message boxes, the wait box and toasts open, stack, answer and close. A test
 * shows something through Windows, lets time pass with Run, then taps a button or a point, or goes
 * back with TouchBackButtonClose, and looks at the resulting objects and the touch block.
 * Callbacks append to the shared string answers, which shows which of them ran, how often and in
 * what order. The lengths given to Run matter: they decide whether an opening, a fade or a time
 * limit is over when the assertion comes.
 */
using Engine;
using Q4;
using vexa;
using static Plumefrolic.UIWindowBase.EnumUIWindowType;

namespace Plumefrolic.Tests;

public sealed class WindowTests : WidgetTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so this starts empty. Callbacks append rather
    /// than assign, so one that runs twice shows up as a doubled word.
    /// </summary>
    string answers = "";

    [Fact]
    public void A_message_answers_once_and_its_box_is_used_again()
    {
        UIMessageBoxOK first = Windows.ShowMessagePopup("Your round is saved.", onConfirmCallback: () => answers += "first ")!;
        Run(0.3f);
        Assert.Equal(("Your round is saved.", 1f), (first.m_Message.text, first.Alpha));
        Tap(first.Object, "OnClickConfirm");
        Assert.False(first.IsActive);
        Assert.False(Windows.ExistPopup);

        UIMessageBoxOK second = Windows.ShowMessagePopup("Again", onConfirmCallback: () => answers += "second ")!;
        Run(0.3f);
        // The closed box is used again instead of a second one being made. Going back counts as
        // confirming here: it adds "second ", and the callback of the first message must not run
        // again.
        Assert.Same(first, second);
        Windows.TouchBackButtonClose(true);
        Assert.Equal("first second ", answers);
        Assert.False(UIManager.Instance!.IsUITouchBlock);
    }

    /// <summary>Otherwise, an object that disappears under a finger couldn't be clicked.</summary>
    [Fact]
    public void Windows_are_redrawn_once_for_all_changes_and_never_under_a_finger()
    {
        int drawCount = 0;
        Windows.ShowMessagePopup("The score")!.m_Message.UpdateTextCallback = () => $"{++drawCount}";
        Changes.Show();
        drawCount = 0;
        Tap(5f, 5f); // the end of the click is still being handled
        Changes.Mark();
        Changes.Mark();
        Changes.Show();
        // Both marks came right after the tap, so the redraw is put off but not lost. After 0.05
        // seconds the first Show draws once for both marks, and the second finds nothing left to
        // draw.
        Assert.Equal(0, drawCount);
        Run(0.05f);
        Changes.Show();
        Changes.Show();
        Assert.Equal(1, drawCount);
    }

    [Theory]
    [InlineData("OnClickConfirm")]
    [InlineData(null)]
    public void An_answered_message_may_lead_to_another(string? button)
    {
        // The callback shows the next message in the same box while that is still handling its
        // answer. The closing of the first message must therefore not hide the second or leave it
        // half transparent.
        UIMessageBoxOK box = Windows.ShowMessagePopup("No answer.", onConfirmCallback: () => Windows.ShowMessagePopup("Still no answer."))!;
        Run(0.3f);
        if (button is null) Windows.TouchBackButtonClose(true);
        else Tap(box.Object, button);
        Run(0.3f);
        Assert.Equal(("Still no answer.", true, 1f), (box.m_Message.text, box.IsActive, box.Alpha));
    }

    /// <summary>A message about a full disk may come at any time, even over the one about a login elsewhere.</summary>
    [Fact]
    public void A_message_leads_where_the_one_before_it_led()
    {
        // Questions that are replaced or closed are dropped, so neither "sold " nor "bought " is
        // written. The callback of a plain message is handed on instead: "login " outlives "The
        // disk is full." and "Buy it?" and has run exactly once by the end.
        Assert.True(Windows.ShowMessagePopup("Sell it?", onConfirmCallback: () => answers += "sold ",
            isCloseButton: true)!.m_BtnClose.Active);
        Windows.ShowMessagePopup("Somebody logged in elsewhere.", onConfirmCallback: () => answers += "login ");
        Windows.ShowMessagePopup("The disk is full.");
        UIMessageBoxOK box = Windows.ShowMessagePopup("Buy it?", onConfirmCallback: () => answers += "bought ", isCloseButton: true)!;
        Run(0.3f);
        Tap(box.Object, "OnClickClose");
        Windows.ShowMessagePopup("Welcome back.");
        Run(0.3f);
        Tap(box.Object, "OnClickConfirm");
        Assert.Equal("login ", answers);
    }

    [Fact]
    public void Notices_of_a_failed_check_appear_one_by_one_until_skipped()
    {
        // Four equal failures ask for four notices. Confirming the first brings the second, and
        // rejecting that drops the other two. The skipping ends there, so a later failure is shown
        // again.
        for (int i = 0; i < 4; i++) Q4.Assert.VERIFY(false, "The cup is gone.");
        AnswerAlert("OnClickConfirm");
        AnswerAlert("OnClickReject");
        Run(0.3f);
        Assert.Null(Windows.GetPopup<UIMessageConfirmRejectPopup>());

        Q4.Assert.VERIFY(false, "The cup is gone.");
        AnswerAlert("OnClickConfirm");

        void AnswerAlert(string button)
        {
            Run(0.3f);
            UIMessageConfirmRejectPopup alert = Windows.GetPopup<UIMessageConfirmRejectPopup>()!;
            Assert.StartsWith("The cup is gone.", alert.messageText.text);
            Tap(alert.Object, button);
        }
    }

    [Fact]
    public void An_answered_question_may_lead_to_another()
    {
        UIPopupBase first = Windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "Sell it?", "800040",
            () => Windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "Really?"))!;
        Run(0.3f);
        Tap(first.Object, "OnClickConfirm");
        Run(0.3f);
        Assert.Equal("Really?", Windows.GetPopup<UIMessageConfirmRejectPopup>()?.messageText.text);
    }

    [Fact]
    public void A_popup_that_fails_to_open_locks_nothing_and_lets_waiting_ones_continue()
    {
        // With a close callback but nothing to buy, the opening throws. The callback must run all
        // the same, or whatever waits for the popup to close would never go on.
        Metadata nothingToBuy = new() { { UIWindowBase.RESERVED_WORD_CLOSE_CALLBACK, (Action)(() => answers += "on") } };
        Assert.Throws<InvalidOperationException>(() =>
            Windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_BUYITEM_CHECK", nothingToBuy));
        Run(0.3f);
        Assert.Equal(("on", false), (answers, UIManager.Instance!.IsUITouchBlock));
        Assert.Null(Windows.GetPopup<UIPopupBuyItem>());
    }

    [Fact]
    public void A_close_callback_belongs_to_one_opening()
    {
        // A callback kept from the first opening would run again at the second closing and give "0
        // 0 1 ".
        for (int i = 0; i < 2; i++)
        {
            string number = $"{i} ";
            UIPopupBase popup = Windows.ShowSystemPopup(PathData.UI_PREFAB_PATH, "UI_MessageBoxOK",
                new Metadata { { UIWindowBase.RESERVED_WORD_CLOSE_CALLBACK, (Action)(() => answers += number) } })!;
            Run(0.3f);
            popup.OnClose();
        }
        Assert.Equal("0 1 ", answers);
    }

    [Theory]
    [InlineData("OnClickConfirm", "yes")]
    [InlineData("OnClickReject", "no")]
    [InlineData(null, "no")]
    public void A_question_gets_exactly_one_answer(string? button, string answer)
    {
        // Going back counts as a refusal here, unlike in the plain message box, where it confirms.
        // Running both callbacks would give "yesno" or "noyes".
        UIPopupBase popup = Windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "Sell the old putter?",
            "800040", () => answers += "yes", "800040", () => answers += "no")!;
        Run(0.3f);
        Assert.Equal("Sell the old putter?", ((UIMessageConfirmRejectPopup)popup).messageText.text);
        if (button is null) Windows.TouchBackButtonClose(true);
        else Tap(popup.Object, button);
        Assert.Equal(answer, answers);
        // The variable still holds the reference used above, so this is true only through the
        // popup type's own == operator, which reports a closed popup as null. Assert.Null would
        // look at the bare reference and fail.
        Assert.True(popup == null);
    }

    [Fact]
    public void The_screen_is_dimmed_behind_the_newest_popup()
    {
        UIPopupBase older = Windows.ShowPopupConfirm(menuPopup, message: "one")!;
        UIPopupBase newer = Windows.ShowPopupBaisc2Buttons(menuPopup, null, popup => popup.OnClose())!;
        Run(0.3f);
        SceneObject background = Windows.GetPopupInfo(menuPopup).Background!;
        Assert.Equal(0.65f, background.Get<Graphic>()!.Color.A, 0.001f);
        // Later children lie over earlier ones, so the background dims the older popup but not the
        // newer. When the newer one closes, the background has to move behind the older.
        Assert.Equal([older.Object, background, newer.Object], Windows.GetRoot(menuPopup).Children.Select(child => child.Object));

        Tap(newer.Object, "Right");
        Assert.Equal([background, older.Object], Windows.GetRoot(menuPopup).Children.Select(child => child.Object));
        Tap(20, 20);
        Assert.False(background.Active);
        Assert.Equal(0, Windows.GetPopupCount());
    }

    /// <summary>Boxes that are bought at the counter open in the same window as the last ones, which is behind the counter.</summary>
    [Fact]
    public void A_popup_shown_again_comes_to_the_front()
    {
        UIPopupBase older = Windows.ShowPopupConfirm(menuPopup, message: "one")!;
        UIPopupBase newer = Windows.ShowPopupBaisc2Buttons(menuPopup, null, popup => popup.OnClose())!;
        Run(0.3f);
        // The open popup is returned with its new message. It must also become the last child,
        // with the background directly behind it, or the newer popup would still cover it.
        Assert.Same(older, Windows.ShowPopupConfirm(menuPopup, message: "two"));
        Run(0.3f);
        Assert.Equal([newer.Object, Windows.GetPopupInfo(menuPopup).Background!, older.Object],
            Windows.GetRoot(menuPopup).Children.Select(child => child.Object));
    }

    [Fact]
    public void A_popup_closed_while_opening_does_not_block_touches()
    {
        // OnClose comes before any time has passed, so the opening is cut off, yet touches must
        // not stay blocked.
        Windows.ShowPopupConfirm(menuPopup, message: "one")!.OnClose();
        Run(0.2f);
        Assert.False(UIManager.Instance!.IsUITouchBlock);
        Assert.Null(Windows.GetPopup<UIPopupMessageBox>());
    }

    /// <summary>A silent server must not keep players in the game.</summary>
    [Fact]
    public void A_waiting_player_may_leave_or_keep_waiting()
    {
        Windows.ShowWaitPopup(WaitReason.Server);
        Run(2f);
        UIPopupBase question = Windows.ShowQuitPopup()!;
        Run(0.5f);
        Tap(question.Object, "OnClickStay");
        Run(0.1f);
        Assert.Null(Windows.GetPopup<UIPopupQuit>());
        Assert.True(UIManager.Instance!.IsUITouchBlock);
    }

    /// <summary>An answer to another request, or a message that is read meanwhile, changes nothing.</summary>
    [Fact]
    public void A_waiting_player_touches_nothing_until_every_answer_has_arrived()
    {
        Windows.ShowWaitPopup(WaitReason.Web);
        Windows.ShowWaitPopup(WaitReason.Server);
        // Waits are kept by reason: removing the server's leaves the web's, so touches stay
        // blocked. Confirming a message doesn't lift the block either; only removing the last
        // reason does.
        Windows.RemoveWaitPopup(WaitReason.Server);
        Assert.True(UIManager.Instance!.IsUITouchBlock);
        UIMessageBoxOK box = Windows.ShowMessagePopup("Somebody logged in elsewhere.")!;
        Run(1f);
        Tap(box.Object, "OnClickConfirm");
        Assert.True(UIManager.Instance.IsUITouchBlock);
        Windows.RemoveWaitPopup(WaitReason.Web);
        Assert.False(UIManager.Instance.IsUITouchBlock);
    }

    /// <summary>Many requests on a slow connection don't mean that it is broken.</summary>
    [Fact]
    public void A_wait_does_not_time_out_while_answers_arrive()
    {
        Windows.ShowWaitPopup(WaitReason.Web);
        // Five waits of 13 seconds make 65, far beyond the limit, but RestartTimer begins the
        // count anew after each. The final 15 seconds bring no restart, so the box goes.
        for (int answer = 0; answer < 5; answer++)
        {
            Run(13f);
            UIWaitBox.Instance!.RestartTimer();
        }
        Assert.True(UIWaitBox.Instance!.Object.Active);
        Run(15f);
        Assert.False(UIWaitBox.Instance.Object.Active);
    }

    [Fact]
    public void An_expected_long_wait_is_not_a_broken_connection_after_a_message_either()
    {
        Windows.ShowWaitPopup(WaitReason.OtherPlayers);
        // This wait lasts 45.5 seconds in all, three times what closes a web wait, and must still
        // show its note. The note belongs to this wait alone: the next one, for the server, starts
        // without it.
        UIWaitBox.Instance!.SetReason("COMPANY_COMES", 20f);
        Run(25f);
        UIMessageBoxOK box = Windows.ShowMessagePopup("The disk is full.")!;
        Run(0.5f);
        Tap(box.Object, "OnClickConfirm");
        Run(20f);
        Assert.Equal((true, CTextData.GetText("COMPANY_COMES")), (UIWaitBox.Instance.mNote.Active, UIWaitBox.Instance.mText.text));
        Windows.RemoveWaitPopup(WaitReason.OtherPlayers);
        Windows.ShowWaitPopup(WaitReason.Server);
        Run(2f);
        Assert.False(UIWaitBox.Instance.mNote.Active);
    }

    /// <summary>Some messages come while the game is waiting for something else.</summary>
    [Fact]
    public void A_message_can_be_answered_while_the_server_is_silent()
    {
        Windows.ShowWaitPopup(WaitReason.Server);
        Run(2f);
        UIMessageBoxOK box = Windows.ShowMessagePopup("Somebody logged in elsewhere.", onConfirmCallback: () => answers += "yes")!;
        UIPopupBase upperPopup = Windows.ShowLogReportPopup()!;
        Run(20f);
        upperPopup.OnClose();
        Tap(box.Object, "OnClickConfirm");
        Assert.Equal("yes", answers);
    }

    [Fact]
    public void A_toast_gives_way_to_the_next_and_goes_by_itself()
    {
        Windows.ShowInstancePopupText("Club changed", closetime: 1f);
        Run(0.8f);
        Windows.ShowInstancePopupText("A much longer message than before", closetime: 1f);
        UI_InstanceMsg toast = Windows.GetInstancePopup<UI_InstanceMsg>()!;
        Assert.True(toast.m_PopupTransform.Size.X > toast.m_Text.PreferredWidth + 90f);
        // The first toast would have ended half a second ago, but the second is only 0.7 seconds
        // old. It is fading at 0.85 seconds and gone at 1.15.
        Run(0.7f);
        Assert.True(toast.IsActive);
        Run(0.15f);
        Assert.InRange(toast.m_Text.Color.A, 0.01f, 0.89f);
        Run(0.3f);
        Assert.False(toast.IsActive);
        Assert.False(Windows.ExistPopup);
    }

    [Fact]
    public void A_toast_missed_in_another_window_is_shown_again_on_returning()
    {
        DesktopNotifications.IsGameFocused = false;
        Windows.ShowInstancePopupText("Your friend has gone", closetime: 1f);
        UI_InstanceMsg toast = Windows.GetInstancePopup<UI_InstanceMsg>()!;
        Run(1.5f);
        Assert.False(toast.IsActive);
        DesktopNotifications.IsGameFocused = true;
        // Pause(false) plays the return to the game. The first return shows the missed toast
        // again; by the second it has been seen, so only its text is left.
        foreach (bool wasMissed in (bool[])[true, false])
        {
            Loop.Pause(false);
            Run(1f);
            Assert.Equal(("Your friend has gone", wasMissed), (toast.m_Text.text, toast.IsActive));
            Run(1f);
        }
    }

    /// <summary>The last toast's time is over. The next one's time begins when it becomes visible.</summary>
    [Fact]
    public void A_toast_waiting_for_the_popup_beneath_it_is_visible()
    {
        Windows.ShowInstancePopupText("Before", closetime: 0.3f);
        Run(0.5f);
        UIManager.Instance!.FadeInOut!.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, 0.3f, Windows.GetRoot(overlayPopup_15));
        Windows.ShowPopupConfirm(menuPopup, message: "menu");
        Windows.ShowInstancePopupText("After", closetime: 1f);
        // After 0.6 seconds the fade and the opening of the popup are over. Neither they nor the
        // expired time of "Before" may have used up the new toast's second.
        Run(0.6f);
        UI_InstanceMsg toast = Windows.GetInstancePopup<UI_InstanceMsg>()!;
        Assert.Equal(("After", true, 1f), (toast.m_Text.text, toast.IsActive, toast.Alpha));
    }

    /// <summary>As when a player looks at gear in a profile during a round.</summary>
    [Theory]
    [InlineData(chatPopup)]
    [InlineData(overlayPopup_15)]
    public void An_items_details_appear_above_the_window_that_asked(UIWindowBase.EnumUIWindowType layer)
    {
        Windows.ShowPopupConfirm(layer, message: "gear");
        // Arguments are evaluated from left to right, so the details are already open when
        // MostSignificantPopup is read.
        Assert.Same(Windows.ShowPopupNoticeItemInfo(1), Windows.MostSignificantPopup);
    }

    [Fact]
    public void A_toast_is_visible_above_windows_opened_by_a_round()
    {
        UIPopupBase profile = Windows.ShowPopupConfirm(overlayPopup_15, message: "profile")!;
        Windows.ShowInstancePopupText("Asked", closetime: 1f);
        Run(0.3f);
        UI_InstanceMsg toast = Windows.GetInstancePopup<UI_InstanceMsg>()!;
        // The toast joins the layer of the open popup and comes after it, since a lower layer
        // would leave it hidden. It still doesn't count as the most significant popup.
        Assert.Same(profile.Transform.Parent, toast.Transform.Parent);
        Assert.True(toast.Transform.SiblingIndex > profile.Transform.SiblingIndex);
        Assert.Same(profile, Windows.MostSignificantPopup);
    }

    /// <summary>A profile leaves its golfer visible, and a caddie's new outfit the caddie.</summary>
    [Fact]
    public void A_toast_covers_nothing_a_popup_leaves_visible()
    {
        Windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_MESSAGEBOX", metadata: null, menuPopup, blur: false);
        Windows.ShowInstancePopupText("Asked");
        Run(0.3f);
        Assert.Equal(1f, Windows.MenuRootAlpha);
    }

    /// <summary>There is no picture of a minimised window.</summary>
    [Fact]
    public void Menus_stay_visible_behind_a_popup_when_there_is_no_picture_of_them()
    {
        // Blur normally lets a picture stand in for the menus. Without one, hiding them would
        // leave nothing behind the popup, so their alpha must stay 1.
        Windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_MESSAGEBOX", metadata: null, menuPopup, blur: true);
        Run(0.3f);
        Assert.Equal((true, 1f), (Windows.ExistPopup, Windows.MenuRootAlpha));
    }

    [Fact]
    public void A_tour_notice_closes_at_a_touch()
    {
        Make("<veil />");
        Windows.ShowPopupCompetitionStart();
        Run(0.5f);
        Tap(569f, 320f);
        Assert.Null(Windows.GetPopup<UICompetitionStartPopup>());
    }

    [Fact]
    public void A_closing_menu_closes_its_popups_but_not_the_systems()
    {
        Windows.ShowPopupConfirm(menuPopup, message: "menu");
        Windows.ShowMessagePopup("system");
        Run(0.3f);
        // The popup on the menu layer has to go, while the message box must survive and be the
        // most significant popup left.
        Windows.CloseMenuDependentPopups(false);
        Assert.Null(Windows.GetPopup<UIPopupMessageBox>());
        Assert.NotNull(Windows.GetPopup<UIMessageBoxOK>());
        Assert.Same(Windows.MostSignificantPopup, Windows.GetPopup<UIMessageBoxOK>());
    }
}
