/*
 * Takes a solo round from its request to the payment of its rewards. A start method resets the
 * mode, save and profile through PrepareRound, then RequestRound keeps the team, saves the request
 * and sends it. The answer is checked against the save, money is settled, and behind a black fade
 * the engine continues a saved round or starts a new one. The answer to the result deletes the
 * save, updates the mode's data and hands out rewards. Room.SingleGameMode, RoundSave and
 * roundTeam link request and answer, so they must not change in between.
 */
using Q4.GAME;

namespace Plumefrolic;

/// <content>Solo rounds, from their start to their rewards.</content>
public sealed partial class CNetwork
{
    static SingleRoundingSave RoundSave => SingleRoundingSave.Instance;

    /// <summary>
    /// The team of the latest request, kept because the start answer is handled later. It is passed
    /// by reference to Resume, which can replace it.
    /// </summary>
    IReadOnlyList<eCHAR_TYPE> roundTeam = [];

    /// <param name="actID">The act or, without one, the stage.</param>
    public SentRequest GAME_REQ_SINGLE_GAME_START(int actID, IEnumerable<eCHAR_TYPE> charDeck, eSINGLE_GAME_MODE singleGameMode)
    {
        // Without room for gear nothing is reset or sent, and the caller gets a default
        // SentRequest.
        if (!Inventory.CheckRoomForGear()) return default;
        PrepareRound(singleGameMode);
        // The sequence is read once, so the server and roundTeam get the same golfers even if it
        // is evaluated lazily.
        eCHAR_TYPE[] team = [.. charDeck];
        return RequestRound(
            new sGAME_REQ_SINGLE_GAME_START { @params = { actId = actID, modeType = singleGameMode, charDeck = [.. team] } }, team);
    }

    SentRequest RequestRound(AsyncSocketClass request, IReadOnlyList<eCHAR_TYPE> team)
    {
        roundTeam = team;
        // PrepareRound must have run by now, since it sets the mode that is saved here and resets
        // the save. The saved request lets a refusal be undone and the answer be compared.
        RoundSave.SaveRequest(Room.SingleGameMode, team);
        return Send(request);
    }

    /// <summary>Requests a round with a task. Some modes have no task.</summary>
    public SentRequest StartPlayQuest(int questIndex, eSINGLE_GAME_MODE mode)
    {
        if (!PlayQuestManager.HasRoomForRewards(mode))
        {
            InventoryManager.ShowInventoryFullMessage();
            return default;
        }
        var start = new SINGLE_GAME_START_PACKET_PARAMS
        {
            actId = questIndex, modeType = mode, charDeck = Golfers.GetCharacterDeck(PlayQuestManager.GetDeckType(mode)),
        };
        // The local data of the mode is saved before it is read below, because the request takes
        // its IDs from there.
        if (mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT) Fairs.SaveLocalData();
        if (mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI) Dome.SaveLocalData();
        if (mode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING) Tricks.SaveLocalData();
        EventModePlayingStage fair = Fairs.LocalStageData;
        TriModeLocalData? week = Dome.LocalData;
        LearningModeGameTable? lesson = Tricks.CurrentGameTable;
        AsyncSocketClass? request = mode switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT => new sGAME_REQ_SINGLE_GAME_START_EVENT
            {
                groupID = fair.groupID, eventID = fair.eventID, stage = fair.stageID, singleGameStart = start,
            },
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => new sGAME_REQ_SINGLE_GAME_START_TRI
            {
                seasonID = week?.weekID ?? 0, groupID = week?.currentGroupID ?? 0, stageID = week?.currentStageID ?? 0,
                charSlot = GetSlots(start.charDeck), singleGameStart = start,
            },
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING => new sGAME_REQ_SINGLE_GAME_START_LEARNING
            {
                reqGroupId = lesson?.gameGroup ?? 0, reqLevel = lesson?.level ?? 0, singleGameStart = start,
            },
            _ => null,
        };
        // A mode without a case ends here, before PrepareRound, so the current mode and the save
        // stay as they are.
        if (request is null) return default;
        PrepareRound(mode);
        return RequestRound(request, start.charDeck);
    }

    /// <summary>The challenge mode also sends the team as bytes.</summary>
    static byte[] GetSlots(IReadOnlyList<eCHAR_TYPE> deck) =>
        [.. Enumerable.Range(0, SIZE_DEFINE.TRI_MODE_CHAR_SLOT)
            .Select(index => (byte)(index < deck.Count ? deck[index] : eCHAR_TYPE.NONE))];

    static void PrepareRound(eSINGLE_GAME_MODE mode)
    {
        RejectInvitation();
        // The three modes named here keep the replay data that is already loaded.
        if (mode is not (eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE
            or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL))
            AiOpponents.ClearReplayData(); // left over from a match that never began
        Room.SingleGameMode = mode;
        RoundSave.InitSaveData();
        PlayerProfile.Instance.ClearAllData();
    }

    /// <summary>
    /// Also handles the answer for a continued round, which skips the balance and the price. The
    /// checks come first, so a refused or different round changes no money and loads nothing.
    /// </summary>
    void OnGameAnsSingleGameStart(sGAME_ANS_SINGLE_GAME_START msg)
    {
        if (!Accept(msg))
        {
            // RequestRound saved the request before it was sent, so a refusal has to take it back.
            RoundSave.UndoRequest();
            return;
        }
        if (RoundSave.DiffersFrom(msg.singleGameInfo))
        {
            SceneLogin.GiveUpForeignRound();
            return;
        }
        RoundSave.SetSingleGameStart(msg);
        // SetMoney replaces the balance, so it has to follow PayRemainingMoney. The other way
        // round, that money would be added to a balance that contains it.
        if (msg.remainMoneyType != 0 && !RoundSave.IsContinue)
        {
            RoundResult?.PayRemainingMoney(); // the new balance already includes it
            Account.SetMoney((eITEM_TYPE)msg.remainMoneyType, (uint)msg.remainMoney);
        }
        if (msg.singleGameInfo.modeType is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI
            && !RoundSave.IsContinue) DeductTaskPrice();
        if (msg.singleGameInfo.modeType == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL) League.StartGuestCooldown();
        CEngine engine = CEngine.Instance!;
        // the login has just sent the data, or the mode needs none
        bool isDataCurrent = RoundSave.IsContinue || msg.singleGameInfo.modeType == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME;
        // Begin runs behind the fade in both cases. The second path fetches the caddies and
        // consumables first and starts the fade from the callback.
        if (isDataCurrent) BlackFade.Run(Begin);
        else RefreshCarriedItems(() => BlackFade.Run(Begin));

        void Begin()
        {
            engine.ClearCurrentRound();
            // The hole index counts from 0, so 0 is passed as hole 1. The mission's count goes on
            // from the loaded round, or starts at 0 without one.
            CaddieMissionManager.Instance.SetCaddieMission(msg.caddieMissionId, msg.caddieMissionHoleIndex + 1, msg.caddieMissionRuleId,
                RoundSave.LoadedRound?.mCaddieMissionCount ?? 0);
            Terrain.m_nFieldItemMaxCount = msg.maxFieldBoxCount;
            // A round returned by Resume is continued with its own data. Only null leads to
            // GetStageOf, so a continued tour round doesn't report its start to Tour again.
            if (RoundSave.Resume(ref roundTeam) is { } round) engine.ContinuePlay(round);
            else engine.StartActPlay(GetStageOf(msg), roundTeam);
            League.Guest = null; // the guest stays for one round only
        }
    }

    /// <summary>
    /// Refreshes the caddies and consumables from the server before a round starts. If the server refuses, the round doesn't start.
    /// </summary>
    public void RefreshCarriedItems(Action onRefreshed)
    {
        eSERVER_GAME_REQ[] requests = [eSERVER_GAME_REQ.GAME_REQ_CADDIE_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO];
        // Both kinds of information are forgotten before the request, so that they are fetched
        // anew.
        foreach (eSERVER_GAME_REQ request in requests) ForgetInformation(request);
        networkInfoHelper.RequestInfos(requests, onRefreshed);
    }

    /// <summary>Deducts the task's price, which the server has taken. The server itself reports gold and event tickets.</summary>
    void DeductTaskPrice()
    {
        PlayQuestInfoData task = PlayQuests.CurrentPlayQuest;
        if (!PlayQuests.CostsTickets(Room.SingleGameMode) || task.ticketType is eITEM_TYPE.EVENT_TICKET or eITEM_TYPE.GOLD) return;
        // Money is lowered on the device, and a difference of -2 becomes 0 before the cast. Other
        // tickets aren't counted here but requested again.
        if (task.Price.IsMoney) Account.SetMoney(task.ticketType, (uint)Math.Max(task.Price.Owned - task.ticketNeedAmount, 0));
        else RequestAgain(eSERVER_GAME_REQ.GAME_REQ_TICKET_INFO);
    }

    /// <summary>
    /// Finds the stage for a new round. What actId means depends on the mode: a story round looks
    /// up its act, the default case takes the number as the stage, and several modes ignore it and
    /// use their current selection.
    /// </summary>
    static uint GetStageOf(sGAME_ANS_SINGLE_GAME_START round)
    {
        var id = (uint)round.singleGameInfo.actId;
        switch (round.singleGameInfo.modeType)
        {
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_MINIGAME: return NearPin.GetMinigameCourse()?.courseIndex ?? 0;
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI
                or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING:
                return PlayQuests.CurrentPlayQuest.stageIndex;
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL: return Invitational.GetPlayStage();
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE: return League.CurrentStageId;
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR:
                // The tour is told of the start before its stage is asked for. Because of this
                // side effect, GetStageOf should run once for each new round.
                Tour.OnRoundStarted(round.playTime, round.playCount);
                return Tour.GetPlayingStageIndex();
            // a few acts are numbered like courses
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING when CStageData.Instance.GetStage(id) is null:
                // Reached only if no stage has this number. Any other training round goes to the
                // default case, which uses the number directly.
                return Story.GetAct(id).mStageId;
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY: return Story.GetAct(id).mStageId;
            default: return id;
        }
    }

    /// <summary>Asks whether the server still knows the round that is saved on this device.</summary>
    public SentRequest GAME_REQ_SINGLE_GAME_CONTINUE() => Send(new sGAME_REQ_SINGLE_GAME_CONTINUE { singleGameKey = RoundSave.LoadedKey });

    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        CEngine.Instance?.EndRound();
        // An error leaves the save in place, so the round isn't lost with a refused result. The
        // engine's round has ended either way.
        if (msg.err == 0)
        {
            RoundSave.DeleteRound();
            if (!msg.isGiveUp) UpdateMode(msg);
            else if (RoundSave.SaveMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING)
                RequestAgain(eSERVER_GAME_REQ.GAME_REQ_LEARNING_MODE_INFO); // giving up has used a try
        }
        Boosters.SetRewardInfo(msg.rewardApplyInfo);
        // A near-pin game uses up one hole of a booster, other rounds the number of holes played.
        // Apart from AI matches the mode is cast directly, so the numbers of the two enums must
        // agree.
        Boosters.RemoveBoosterItem(Room.IsNearPinGame ? 1 : Room.GetPlayHoleCount(withHoleOut: true),
            Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH
            ? eTOTAL_GAME_MODE.MATCH : (eTOTAL_GAME_MODE)Room.SingleGameMode);
        // The round's own rewards come first, then those of each field box. The money effect is
        // used only while there is a result screen.
        foreach (List<ITEM_INFO> rewards in msg.fieldBoxRewards.Prepend(msg.itemInfo))
            Items.setServerRewardInfo(rewards, isMoneyEffect: RoundResult is not null);
        if (Room.m_GameRuleType == eGAME_RULE.MATCH)
            foreach (List<ITEM_INFO> rewards in msg.holeInOneRewards)
            {
                Items.setServerRewardInfo(rewards, isMoneyEffect: false);
                // Each list replaces the one before, so ShowAce is called while its own list is
                // set.
                Matches.AceRewards = rewards;
                (RoundResult as UIRoundResultMatch)?.ShowAce();
            }
        // The rank is read as an eRESULT value unless the player gave up, so the two numberings
        // must agree.
        if (msg.err == 0 && RoundSave.SaveMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            MatchModeManager.UpdateLosingStreak(msg.isGiveUp ? eRESULT.GIVEUP : (eRESULT)msg.rank);
        if (msg is { err: 0, isGiveUp: false }) (RoundResult as UIRoundResultMatch)?.Count(msg.birdPoint);
        RoundResult?.ReceiveRewardItemData(msg.itemInfo, msg.fieldBoxRewards);
    }

    /// <summary>Updates the data of the mode after a round that was played to the end.</summary>
    void UpdateMode(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        // Counts in any mode that has a current task. The caller has already ruled out errors and
        // rounds given up.
        if (PlayQuests.HasPlayQuest) PlayQuests.CurrentPlayQuest.AddClearCount();
        switch (Room.SingleGameMode)
        {
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR:
                // The replay is shared only if RefreshRoundResult returns true, but the tour's
                // information is forgotten in both cases.
                if (Tour.RefreshRoundResult(msg)) Replays.ShareRound();
                // only the server knows whether the result arrived before the tour's end
                ForgetInformation(eSERVER_GAME_REQ.GAME_REQ_TOUR_INFO);
                break;
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL:
                if (Invitational.IsNewBest(msg)) Replays.ShareRound();
                break;
            // Applies only while the act isn't completed. Playing a completed act again matches no
            // case and leaves the news alone.
            case eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY when !Story.CurActInstance.IsCompleted:
                Story.News = Story.News with { ChapterRewards = msg.itemInfo };
                RequestAgain(eSERVER_GAME_REQ.GAME_REQ_SINGLE_GAME_INFO); // the answer says whether the act's story has been told
                break;
        }
        // The score is divided as a float, so 12345 becomes 12.345 and keeps its fraction.
        if (Room.IsNearPinGame) NearPin.TotalDistance = msg.totalScore / 1000f;
    }
}
