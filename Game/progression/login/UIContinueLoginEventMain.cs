/*
 * Puts the participating golfers on the lobby stage with a row of cards over them, and leads the
 * player to choosing a golfer, paying for a missed day or viewing prizes. LoginStreak holds the
 * state, and the cards and the status text are drawn from it. SetUI rebuilds the cards on entry
 * and refresh, while the ticker renews only the text. Clicks on the cards come back through
 * OnClickCharacter.
 */
namespace Plumefrolic;

/// <summary>
/// The golfers in the outfits of their login days. The player chooses the golfer whose days are counted, and sees the progress.
/// </summary>
public sealed class UIContinueLoginEventMain : UIMenuBase, IPointerClick, IDragBegin, IDrag
{
    /// <summary>The first golfer of the row is the template.</summary>
    public SceneObject m_Golfers;
    public Q4Text loginRemainTimeText;

    readonly List<CPlayerOutGame> players = [];
    CPlayerOutGame? turnedGolfer;
    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        // The outfit can't be null here, because ParticipatingGolfers is drawn from the keys of
        // the same dictionary that GetCharacterData reads.
        players.AddRange(LobbyStage.OpenWithGolfers(
            [.. LoginStreak.ParticipatingGolfers.Select(static golfer => (golfer, GetClothes(LoginStreak.GetCharacterData(golfer)!)))]));
        SetUI();
    }

    static int[] GetClothes(ContinueLoginEventCharacterData outfit) =>
        [outfit.clothsCostumeID, outfit.hairCostumeID, outfit.faceCostumeID, outfit.bagCostumeID];

    /// <summary>Shows the prizes at once if the player has already chosen a golfer.</summary>
    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        // With no golfer chosen neither branch runs, and the player picks one from the row.
        if (LoginStreak.CheckCutContinue()) Windows.OfferStreakRepair();
        else if (LoginStreak.CurrentReceivedCharacter != eCHAR_TYPE.NONE)
            Windows.ShowContinueLoginEventPopup(LoginStreak.CurrentReceivedCharacter);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetUI();
    }

    void SetUI()
    {
        eCHAR_TYPE[] golfers = [.. LoginStreak.ParticipatingGolfers];
        List<UIContinueLoginGolfer> cards = UIUtil.ResizeChildren<UIContinueLoginGolfer>(m_Golfers.Transform, golfers.Length);
        for (int i = 0; i < golfers.Length; i++) cards[i].Show(golfers[i]);
        // Each card gets an equal share of the row's width, and the spacing is what the card
        // leaves of it. With a row of 1200, four golfers and cards 200 wide, the spacing is 1200 /
        // 4 - 200 = 100, so the cards start 300 apart. At least one card is needed, as its width
        // is read.
        m_Golfers.Get<RowLayout>()!.Spacing = UISpace.DesignSize.X * LobbyStage.GolferRowWidth / golfers.Length - cards[0].Rect.Size.X;
        ShowState();
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowState();
    }

    void ShowState()
    {
        string timeLeft = ServerClock.GetRemainTimeString(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN),
            eTIME_FORMAT.BUY_REMAIN);
        // A missed day must be tested before CheckReceive, which returns false both after a missed
        // day and when today's prize is already taken. Otherwise a cut streak would show the
        // countdown to the next prize.
        loginRemainTimeText.text = LoginStreak.CheckCutContinue() ? CTextData.GetText("CONTINUE_LOGIN_MESSAGE_7")
            : LoginStreak.CurrentReceivedCharacter == eCHAR_TYPE.NONE
                ? CTextData.GetText(LoginStreak.IsAllCleared() ? "LOGIN_TRACK_END" : "CONTINUE_LOGIN_MESSAGE_8")
            : LoginStreak.CheckReceive()
                ? CTextData.GetTextFormat("LOGIN_TRACK_WAITS", CUtil.GetCharacterName(LoginStreak.CurrentReceivedCharacter), timeLeft)
            : CTextData.GetTextFormat("CONTINUE_LOGIN_MESSAGE_6", timeLeft);
    }

    /// <summary>Shows the prizes when the player clicks the text about a missed day.</summary>
    public void OnClickState()
    {
        if (LoginStreak.CheckCutContinue()) Windows.ShowContinueLoginEventCutOffPopup();
    }

    public void OnClickCharacter(eCHAR_TYPE golfer)
    {
        // The order matters: CheckCutContinue knows only the golfer being counted, so it is asked
        // after the other golfers have been ruled out. A finished golfer is refused first, even
        // when none is being counted.
        if (LoginStreak.IsCleared(golfer)) Windows.ShowInstancePopup("CONTINUE_LOGIN_MESSAGE_4");
        else if (LoginStreak.CurrentReceivedCharacter == eCHAR_TYPE.NONE)
            Windows.ShowMessagePopupWithClose(CTextData.GetTextFormat("CONTINUE_LOGIN_POPUP_DESC_1", CUtil.GetCharacterName(golfer)),
                CTextData.GetText("LOGIN_TRACK_BEGIN"), () => ChooseGolfer(golfer));
        else if (LoginStreak.CurrentReceivedCharacter != golfer) Windows.ShowInstancePopup("CONTINUE_LOGIN_MESSAGE_2");
        else if (LoginStreak.CheckCutContinue()) Windows.OfferStreakRepair();
        else Windows.ShowContinueLoginEventPopup(golfer);
    }

    /// <summary>Clicking a golfer presents its outfit, and dragging turns it.</summary>
    public void OnPointerClick(PointerEvent pointer) => LobbyStage.Current?.GreetGolferInCompany(pointer.Position);

    /// <summary>
    /// Uses the point where the press began, so the golfer touched first is turned even if the
    /// pointer has since moved off it. If none is found there, OnDrag does nothing.
    /// </summary>
    public void OnDragBegin(PointerEvent pointer) => turnedGolfer = LobbyStage.Current?.FindGolferInRow(pointer.PressPosition);

    /// <summary>
    /// Dividing by the scale turns pixels into interface units: 20 pixels at scale 2 are 10 units,
    /// giving -10 * DegreesPerUnit degrees around the vertical axis.
    /// </summary>
    public void OnDrag(PointerEvent pointer) =>
        turnedGolfer?.Transform.Rotation =
            Turn.FromEuler(0f, -pointer.Delta.X / UISpace.Scale * TouchMotion.DegreesPerUnit, 0f) * turnedGolfer.Transform.Rotation;

    /// <summary>
    /// The prizes open from the request's callback, because that window reads the golfer's progress
    /// from LoginStreak.
    /// </summary>
    static void ChooseGolfer(eCHAR_TYPE golfer) =>
        Network.GAME_REQ_CONTINUE_LOGIN_CHANGE(golfer).Await(() => Windows.ShowContinueLoginEventPopup(golfer));

    public override void OnExit()
    {
        // This screen must destroy the golfers that the stage created for it. The list is emptied
        // because OnEnter appends to it, and would otherwise keep destroyed golfers.
        foreach (CPlayerOutGame player in players) player.Object.Destroy();
        players.Clear();
        turnedGolfer = null;
        base.OnExit();
    }
}
