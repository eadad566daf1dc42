/*
 * Builds small recorded rounds in memory and runs them through storage, inspection, replay and
 * play against an opponent. CreateRound is the usual start: a test changes the one detail it is
 * about, then hands the round to ReplayDataControl, NetReplayPlayer, NetAIPlayer or
 * CEngine.WatchRound. Other tests let SaveHole or a scripted golfer write the recording and read
 * it back with LoadFromFile. Login, room, inventory and recording manager are shared singletons,
 * so the order in which a test sets them, saves and loads matters.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Recorded rounds that are saved, loaded and passed on.</summary>
public sealed class RecordedRoundTests : GolferTest
{
    /// <summary>
    /// Makes a stroke that is struck at the given time, with one action for each further time. The
    /// action bytes have the proper length but are blank, so a test that needs a real action writes
    /// its kind into byte 0. Times count in seconds from the start of the stroke.
    /// </summary>
    static ReplayShotTimeline CreateStroke(float time, params float[] actions) => new()
    {
        PlayerActionDataList =
            [.. actions.Select(static actionTime => new ReplayPlayerActionData(actionTime, new byte[ReplayPlayerActionData.Length]))],
        PlayerShotData = new ReplayPlayerShotData
        {
            Time = time,
            ShotInfo1 = new SHOT_INFO1
            {
                ballspeed = 0.04f, Yangle = 20f, ballposy = 3f, balldstz = 90f, clubType = eCLUB_TYPE.CT_7I,
                skill = SKILL.NONE, skill2 = SKILL.COUNT
            },
        },
    };

    /// <summary>
    /// Takes the id of a real hole of stage 1010, because an id that the course doesn't know is
    /// reported as a fault. Hole numbers start at 1. The record claims as many strokes as there are
    /// timelines and a score of -1, which tests of interrupted holes overwrite.
    /// </summary>
    static ReplayHoleData CreateHole(int holeNumber, params ReplayShotTimeline[] strokes)
    {
        Hole courseHole = CStageData.Instance.GetStage(1010)!.GetHoleByIndex(holeNumber)!;
        var hole = new ReplayHoleData { HoleId = courseHole.mID, GameRule = eGAME_RULE.STROKE, ShotTimelineList = [.. strokes] };
        hole.HoleLoadingInfo.envHolecupIndex = 1;
        (hole.HoleRecord.mHole, hole.HoleRecord.mShotCount, hole.HoleRecord.mScore) = ((byte)holeNumber, (byte)strokes.Length, -1);
        hole.PlayerDeckInfo.DeckInfoList.Add(CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02));
        return hole;
    }

    /// <summary>
    /// Returns a new round on each call, with equal contents, so a test may spoil its copy and
    /// compare it with another. The first hole has two strokes, at 6 and 2 seconds, and the first
    /// of them has two actions at the same moment. The other two holes have one stroke each.
    /// </summary>
    static ReplayRoundData CreateRound()
    {
        var round = new ReplayRoundData
        {
            NickName = "Wren", PlayerId = 7, StageId = 1010,
            ReplayHoleDataList = [CreateHole(1, CreateStroke(6f, 0.5f, 0.5f), CreateStroke(2f)), CreateHole(2, CreateStroke(3f)),
                CreateHole(3, CreateStroke(3f))]
        };
        // The playing order lists the same ids as the holes, in the same order. Tests that change
        // the ids have to rebuild it.
        round.HolePlayOrderList.AddRange(round.ReplayHoleDataList.Select(static hole => hole.HoleId));
        round.TagPlayCharCount = 1;
        return round;
    }

    [Fact]
    public void A_round_is_restored_from_its_file_and_a_broken_one_is_told_from_none()
    {
        ReplayDataManager files = ReplayDataManager.Instance;
        string path = Path.Combine(Pilot.DataFolder, "round");
        Assert.Null(files.LoadFromFile(path));
        Assert.True(files.SaveToFile(CreateRound(), path));
        ReplayRoundData read = files.LoadFromFile(path)!;
        Assert.Null(ReplayInspection.FindFault(read));
        Assert.Equal(("Wren", 0.5f, eCHAR_TYPE.D02),
            (read.NickName, read.ReplayHoleDataList[0].ShotTimelineList[0].PlayerActionDataList[1].Time,
                read.DeckInfo.DeckInfoList[0].charType));
        // Comparing the packed forms covers all that is written to the file, beyond the three
        // values checked above.
        Assert.Equal(ReplayDataManager.Pack(CreateRound()), ReplayDataManager.Pack(read));
        // Cuts the last 20 bytes off, as if writing had been interrupted. Loading has to return
        // null then, not throw or give half a round.
        File.WriteAllBytes(path, File.ReadAllBytes(path)[..^20]);
        Assert.Null(files.LoadFromFile(path));
    }

    [Fact]
    public void A_recorded_opponents_clothes_fit_the_golfer_who_replays_him()
    {
        var golfer = new PLAY_DECK_INFO { charType = eCHAR_TYPE.D01, costume = [510071, 510002, 0, 510124] }; // the golfer's own hair
        // A piece moves to the new golfer by its number, 510071 to 540071 and 510124 to 540124.
        // 510002 has no counterpart and becomes 0, as does the empty place.
        ReplayRoundData.ReplaceGolfer(golfer, eCHAR_TYPE.D04);
        Assert.Equal((eCHAR_TYPE.D04, "540071 0 0 540124"), (golfer.charType, string.Join(' ', golfer.costume)));
    }

    [Fact]
    public void An_opponent_waits_for_his_player_whatever_else_is_played_meanwhile()
    {
        ReplayDataManager files = ReplayDataManager.Instance;
        (LoginData login, long player) = (LoginData.Instance, LoginData.Instance.playerID);
        Assert.True(files.SaveToFileForAI(CreateRound(), 0));
        Assert.True(files.SaveToFileForAutoPlay(CreateRound()));
        Assert.Equal("Wren", files.LoadFromFileForAutoPlay()?.NickName);
        // With another player logged in, the recording must be neither found nor deleted. The
        // deletion below therefore runs under the second number, and the first player still finds
        // his opponent afterwards.
        login.playerID = player + 1;
        Assert.Null(files.LoadFromFileForAI(0));
        files.DeleteAIAutoPlayData();
        login.playerID = player;
        Assert.Equal("Wren", files.LoadFromFileForAI(0)?.NickName);

        // Single also checks that exactly one such file exists below the data folder. Its path is
        // needed to put an obstacle there.
        string file = Directory.GetFiles(Pilot.DataFolder, "RA_0", SearchOption.AllDirectories).Single();
        File.Delete(file);
        // A folder with something in it now has the name of the recording, so a plain file can be
        // neither written nor deleted there. Saving still returns true, and after the deletion
        // both loads have to return null in spite of the obstacle.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(file).FullName, "held"), "");
        Assert.True(files.SaveToFileForAI(CreateRound(), 0));
        files.DeleteAIAutoPlayData(); // files held by another program don't matter
        Assert.Null(files.LoadFromFileForAI(0));
        Assert.Null(files.LoadFromFileForAutoPlay());
    }

    /// <summary>A recorded player may have let several golfers take turns.</summary>
    [Fact]
    public void An_opponent_with_two_golfers_is_the_same_after_a_break()
    {
        ReplayRoundData round = CreateRound();
        (round.Grade, round.MatchLadderPoint) = (eMATCH_GRADE.GOLD, 900);
        // The second golfer is added to the round's own deck list, not to a hole's. The saved
        // opponent has to keep both, along with the grade and the ladder points.
        round.DeckInfo.DeckInfoList.Add(CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D02));
        JOIN_INFO savedInfo = Q4.GAME.SavedOpponent.Of(new NetAIPlayer(-1, round, 0)).info;
        Assert.Equal((eMATCH_GRADE.GOLD, 900, 2), (savedInfo.grade, savedInfo.matchLadderPoint, savedInfo.deckInfos.Length));
    }

    [Fact]
    public void Recording_continues_after_somebody_else_played_here()
    {
        (ReplayDataManager files, LoginData login, long player) =
            (ReplayDataManager.Instance, LoginData.Instance, LoginData.Instance.playerID);
        // Two players take turns: the first records hole 1, the second holes 1 and 2, then the
        // first goes on with hole 2. The last call leaves the first player logged in, so
        // LoadFromFile reads his recording. It must hold 2 holes, which shows that it was neither
        // replaced nor started again.
        SaveHole(player, 1);
        SaveHole(player + 1, 1);
        SaveHole(player + 1, 2);
        SaveHole(player, 2);
        ReplayRoundData savedRound = files.LoadFromFile()!;
        Assert.Equal((player, 2), (savedRound.PlayerId, savedRound.ReplayHoleDataList.Count));

        void SaveHole(long playerId, byte holeNumber)
        {
            // The recording belongs to whoever is logged in when it is saved, so the number is set
            // first.
            login.playerID = playerId;
            files.SaveHole(CTerrain.Instance.mCurStage.GetHoleByIndex(holeNumber)!, new Q4.GAME.Record { mHole = holeNumber });
        }
    }

    /// <summary>
    /// On somebody else's server, the player has the same number. A player who has lost the connection may also practise while the round
    /// waits.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Recording_continues_after_another_round_in_between(bool isOnOtherServer)
    {
        ReplayDataManager files = ReplayDataManager.Instance;
        Q4.GAME.SingleRoundingSave save = Q4.GAME.SingleRoundingSave.Instance;
        RoomManager room = RoomManager.Instance;
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        // Saves the running round before its holes are recorded, so that there is a round to come
        // back to.
        save.Save(immediate: true);
        SaveHole(1);
        SaveHole(2);
        if (isOnOtherServer) WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        else room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        // Hole 1 of the round in between. If it went into the waiting recording, that one would no
        // longer read 1, 2, 3 at the end.
        SaveHole(1);
        // Both the server and the mode are set back, whichever of them was changed, so hole 3 is
        // recorded for the first round again.
        WebDefine.InitAutoURL("");
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR;
        SaveHole(3);
        Assert.Equal([1, 2, 3], files.LoadFromFile()!.ReplayHoleDataList.Select(static hole => (int)hole.HoleRecord.mHole));
        // The saved round would otherwise outlast this test.
        save.DeleteRound();

        void SaveHole(byte holeNumber) =>
            files.SaveHole(CTerrain.Instance.mCurStage.GetHoleByIndex(holeNumber)!, new Q4.GAME.Record { mHole = holeNumber });
    }

    /// <summary>
    /// Each entry breaks one thing in a round that passes the inspection as CreateRound makes it,
    /// so a reported fault can come from nothing else. The text names the case in the test's
    /// messages. The cases cover missing parts, excessive counts and lengths, numbers that are not
    /// finite, unknown ids and arrays of the wrong size.
    /// </summary>
    public static TheoryData<string, Action<ReplayRoundData>> Faults => new()
    {
        { "no hole", static round => round.ReplayHoleDataList.Clear() },
        { "no golfer", static round => round.DeckInfo.DeckInfoList.Clear() },
        { "more golfers than anybody has",
            static round => round.DeckInfo.DeckInfoList.AddRange(Enumerable.Repeat(round.DeckInfo.DeckInfoList[0], 5000)) },
        { "a name that fills the screen", static round => round.NickName = new string('W', 5000) },
        { "a caddie with nothing on", static round => round.DeckInfo.DeckInfoList[0].caddieCostume = [] },
        { "a ball that never stops", static round => GetShot(round).ballspeed = float.NaN },
        { "a ball from nowhere", static round => GetShot(round).ballposx = float.PositiveInfinity },
        { "a club that nobody has", static round => GetShot(round).clubType = (eCLUB_TYPE)99 },
        { "a flight without a way", static round => GetFlight(round).fshotbezier = new float[1, 1] },
        { "a flight without times", static round => GetFlight(round).lshotbeziertime = [] },
        { "a flight to nowhere", static round => GetFlight(round).fshotbezier[5, 0] = float.NaN },
        { "a hole that nobody has played", static round => round.ReplayHoleDataList[0].PlayerDeckInfo = new() },
        { "a hole that is gone", static round => round.ReplayHoleDataList[1].HoleId = 42 },
        { "an action of the wrong length", static round =>
            round.ReplayHoleDataList[0].ShotTimelineList[0].PlayerActionDataList[0].PlayerActionData = [1] },
    };

    /// <summary>
    /// Returns the recording's own object, not a copy, so what a caller writes to it changes the
    /// round.
    /// </summary>
    static SHOT_INFO1 GetShot(ReplayRoundData round) => round.ReplayHoleDataList[0].ShotTimelineList[0].PlayerShotData.ShotInfo1;

    static SHOT_INFO_EX GetFlight(ReplayRoundData round) => round.ReplayHoleDataList[0].ShotTimelineList[0].PlayerShotData.ShotInfoEx;

    [Theory]
    [MemberData(nameof(Faults))]
    public void An_unplayable_recording_is_reported(string fault, Action<ReplayRoundData> spoil)
    {
        ReplayRoundData round = CreateRound();
        spoil(round);
        Assert.True(ReplayInspection.FindFault(round) is not null, fault);
        // Watching has to be refused as well, before anything of the running round is given up.
        // The golfer who was aiming must still be aiming afterwards.
        Assert.False(CEngine.Instance!.WatchRound(round), fault);
        Assert.True(Golfer.PlayerState == PLAYERSTATE.PS_AIM, "the running round goes on");
    }

    [Fact]
    public void A_round_paused_for_an_hour_can_be_watched_without_the_pause()
    {
        ReplayRoundData round = CreateRound();
        // The stroke on the second hole comes 3600 seconds after its start, as if the player had
        // gone away in between. Such a gap is no fault.
        round.ReplayHoleDataList[1].ShotTimelineList[0].PlayerShotData.Time = 3600f;
        Assert.Null(ReplayInspection.FindFault(round));
        var replay = new ReplayDataControl(round) { CurrentHoleId = round.ReplayHoleDataList[1].HoleId };
        // The idle time is the part of the wait that may be skipped. At least 3595 of the 3600
        // seconds must be, which leaves a watcher 5 seconds at most before the stroke.
        Assert.InRange(3600f - replay.GetIdleTime(0, 0f), 0f, 5f);
    }

    [Fact]
    public void A_recording_replays_everything_at_its_time()
    {
        // The id may come from a second round, since CreateRound gives the same ids each time.
        var replay = new ReplayDataControl(CreateRound()) { CurrentHoleId = CreateRound().ReplayHoleDataList[0].HoleId };
        // Both actions of the first stroke are at 0.5 seconds. Nothing is due at 0.4, and at 0.6
        // each call hands out one of them, so the third finds nothing left. If both were used up
        // by one call, the second would be lost.
        Assert.Null(replay.GetPlayActionData(0, 0.4f));
        Assert.NotNull(replay.GetPlayActionData(0, 0.6f));
        Assert.NotNull(replay.GetPlayActionData(0, 0.6f));
        Assert.Null(replay.GetPlayActionData(0, 0.6f));
        // The stroke is due at exactly 6 seconds, not a moment later.
        Assert.Null(replay.GetShotData(0, 5.9f));
        Assert.NotNull(replay.GetShotData(0, 6f));
        // The hole has two strokes, with indexes 0 and 1. Asking beyond them gives null instead of
        // an exception.
        Assert.Null(replay.GetShotTimeline(2));
        // CreateStroke records SKILL.NONE as the first skill. The message for the game must have
        // SKILL.COUNT there, which stands for no skill elsewhere in these tests too.
        Assert.Equal(
            SKILL.COUNT, ReplayDataControl.MakeNotGameShot1(replay.GetShotTimeline(0)!.PlayerShotData.ShotInfo1, 7).shotInfo.skill);
    }

    [Fact]
    public void Holes_are_sorted_into_playing_order()
    {
        ReplayRoundData round = CreateRound();
        // A copy is needed, because Reverse turns the list itself around.
        uint[] order = [.. round.HolePlayOrderList];
        round.HolePlayOrderList.Reverse();
        round.SortHolePlayOrder();
        Assert.Equal(order.Reverse(), round.ReplayHoleDataList.Select(static hole => hole.HoleId));
        // The holes are numbered anew by their place. The one recorded as 3 is now first and
        // becomes 1, so the numbers still read 1, 2, 3 although the ids are reversed.
        Assert.Equal([1, 2, 3], round.ReplayHoleDataList.Select(static hole => (int)hole.HoleRecord.mHole));
    }

    /// <summary>The golfer found a skill on the first hole, and used it on the second.</summary>
    [Theory]
    [InlineData(1, SKILL.COUNT)]
    [InlineData(2, SKILL.TORNADO)]
    [InlineData(3, SKILL.COUNT)]
    public void Jumping_to_a_hole_shows_the_golfers_items_there(byte hole, SKILL expectedSkill)
    {
        ReplayRoundData round = CreateRound();
        // Found with the first stroke of hole 1 and spent with the first stroke of hole 2. The
        // golfer therefore holds it at the start of hole 2, but not at the start of hole 1 or 3.
        round.ReplayHoleDataList[0].ShotTimelineList[0].AcquiredkillType = SKILL.TORNADO;
        round.ReplayHoleDataList[1].ShotTimelineList[0].PlayerShotData.ShotInfo1.skill2 = SKILL.TORNADO;
        var watched = new NetReplayPlayer(round);
        // This skill was got while watching, before the jump. It must be gone afterwards, since
        // the items are worked out again from the recording.
        watched.GetSpecialSkill(SKILL.BLACKHOLE, SKILL.COUNT, thishole: true);
        watched.MakeHoleJumpingResult(hole);
        // Only the holes before the target count as played: a jump to hole 3 leaves 2 records, a
        // jump to hole 1 none.
        Assert.Equal((expectedSkill, hole - 1), (watched.GetSpecialSkillHave(0), watched.mRoundingRecords.TotalRecordCount));
    }

    [Fact]
    public void Hole_buttons_use_the_courses_numbers()
    {
        ReplayRoundData round = CreateRound();
        CStage secondHalf = CStageData.Instance.GetStage(1011)!;
        round.StageId = secondHalf.mID;
        // The index from the enumeration starts at 0, while the course counts from 1. The holes
        // need ids of the new stage, as an id that is unknown there would make the round
        // unplayable.
        foreach ((int i, ReplayHoleData hole) in round.ReplayHoleDataList.Index()) hole.HoleId = secondHalf.GetHoleIDByIndex(i + 1);
        round.HolePlayOrderList = [.. round.ReplayHoleDataList.Select(static hole => hole.HoleId)];
        Assert.True(CEngine.Instance!.WatchRound(round));
        Pilot.WaitUntil("the buttons are there",
            static () => UIWindowManager.Instance?.InGame?.GetGameUI<UIObserverInfo>()?.mInfo.ActiveInScene == true, 60f);
        var buttons = new List<UIReplayHoleButton>();
        UIWindowManager.Instance!.InGame!.GetGameUI<UIObserverInfo>()!.Object.GetAllInChildren(buttons);
        // The buttons show the numbers 10 to 12 of the second half, not the places 1 to 3 in the
        // recording. The -1 is the score that CreateHole gives each hole.
        Assert.Equal(["10 -1", "11 -1", "12 -1"], buttons.Select(static button => $"{button.holeText.text} {button.holeScoreText.text}"));
    }

    /// <summary>Otherwise, the greeting would cover the name.</summary>
    [Fact]
    public void A_watched_player_greets_below_his_name_and_holes_on_arrival()
    {
        Assert.True(CEngine.Instance!.WatchRound(CreateRound()));
        Pilot.WaitUntil("the golfer says hello",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_INTRO }
            && UIWindowManager.Instance!.InGame!.GetGameUI<UIGolferTalk>()!.IsActive, 60f);
        Pilot.WaitSeconds(0.5f);
        UIInGame hud = UIWindowManager.Instance!.InGame!;
        var buttons = new List<UIReplayHoleButton>();
        hud.GetGameUI<UIObserverInfo>()!.Object.GetAllInChildren(buttons);
        Assert.NotEmpty(buttons);
        UIRect speechRect = hud.GetGameUI<UIGolferTalk>()!.m_Line.Rect;
        // Takes the lower corner of the speech line into world space and adds the line's height,
        // which gives its upper edge. World Y grows upwards, so the buttons have to have a greater
        // Y than this.
        float top = speechRect.ToWorldPoint(new Vector3(speechRect.Bounds.Min, 0f)).Y + speechRect.Size.Y;
        Assert.All(buttons, button => Assert.True(top < button.Transform.Position.Y));
    }

    /// <summary>Its first strokes were lost with the program. A watcher must not cheer an eagle where a par was played.</summary>
    [Fact]
    public void An_interrupted_hole_is_watched_from_its_first_recorded_stroke()
    {
        ReplayRoundData round = CreateRound();
        // Four strokes and a score of 0 make a par, but the hole has just two timelines. The first
        // two strokes are the lost ones, and the recording begins with the third.
        ReplayHoleData hole = round.ReplayHoleDataList[0];
        (hole.HoleRecord.mShotCount, hole.HoleRecord.mScore) = (4, 0);
        Assert.True(CEngine.Instance!.WatchRound(round));
        foreach (int stroke in (int[])[3, 4])
        {
            Pilot.WaitUntil($"stroke {stroke} is aimed",
                () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM } golfer
                && golfer.GetHoleShotCount() == stroke, 90f);
            // The two lists count differently. The third stroke is timeline 0 of the hole, but the
            // replay is asked for it with index 2, its place in the whole hole. Without that
            // shift, the golfer would aim his first stroke here and end two strokes under par.
            Assert.Equal(hole.ShotTimelineList[stroke - 3],
                RoomManager.Instance.ReplayPlayer!.ReplayDataControlClass!.GetShotTimeline(stroke - 1));
        }
        Assert.Equal(eSCORE.SCORE_PAR, CPlayerManager.CurPlayerInstance()!.GetCurHoleScore());
        Assert.Empty(Pilot.Errors);
    }

    /// <summary>Otherwise, the last stroke of the old hole would replace the first one of the next.</summary>
    [Fact]
    public void Jumping_to_another_hole_as_a_ball_is_struck_starts_at_its_tee()
    {
        Assert.True(CEngine.Instance!.WatchRound(CreateRound()));
        // The clock of the stroke has to be seen running first. It also reads 0 before the stroke
        // starts, so the next wait would otherwise end at once.
        Pilot.WaitUntil("the recorded golfer waits", static () => RoomManager.Instance.ReplayPlayer is { UpdateTime: > 1f }, 60f);
        // The clock goes back to 0 when the stroke is handed to the game. That is the moment for
        // the jump, while the stroke of the old hole is still under way.
        Pilot.WaitUntil("the stroke is reported", static () => RoomManager.Instance.ReplayPlayer is { UpdateTime: 0f }, 30f);
        ((SceneMainGame)CSceneMgr.Instance.CurrentScene!).SetJumpingHole(2);
        Pilot.WaitUntil("the next hole is played", static () => CEngine.Instance.m_nRoundingIndex == 2
            && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // The new hole begins with its first stroke. A higher number would mean that the stroke of
        // the old hole was counted here.
        Assert.Equal(1, CPlayerManager.CurPlayerInstance()!.GetHoleShotCount());
    }

    /// <summary>A golfer that drives farther also finds its box farther out.</summary>
    [Fact]
    public void A_watched_player_has_the_strength_his_meal_gave_him()
    {
        const int Breakfast = 480001, Points = 10;
        int powerBefore = GetPower();
        // The meal must still be working when the hole is saved, so it runs out an hour from now.
        PCIBuffManager.Instance.AddServerBuffData(
            new ITEM_INFO { itemId = Breakfast, expirationTime = TimeManager.Instance.GetCurrentTime().AddHours(1).DBTIMESTAMP() });
        // The difference is compared, so the golfer's other strength doesn't matter. Ten points of
        // the meal count CharacterStats.Point each.
        Assert.Equal(Points * CharacterStats.Point, GetPower() - powerBefore);

        static int GetPower()
        {
            // The value goes the whole way through the file: the hole is saved with the present
            // bonuses, loaded again, and the strength is asked of the watched player, not of the
            // living one.
            ReplayDataManager.Instance.SaveHole(CTerrain.Instance.mCurStage.GetHoleByIndex(1)!, new Q4.GAME.Record { mHole = 1 });
            return new NetReplayPlayer(ReplayDataManager.Instance.LoadFromFile()!)
                .GetPlayerStat(eCHAR_TYPE.D01, isFriendChar: false)![(int)eABILITY_TYPE.POWER];
        }
    }

    /// <summary>Between equal strokes, the points decide the order on the card, which must not depend on how fast the player was.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void An_opponents_hole_keeps_its_value_however_far_he_has_progressed(int strokes)
    {
        ReplayRoundData round = CreateRound();
        round.ReplayHoleDataList[0].HoleRecord.mBirdPoint = 92f;
        // The hole's result is fixed at two strokes, whatever has been played of it so far.
        var rival = new NetAIPlayer(-1, round, 0) { m_nResultShotCount = 2 };
        rival.SeekRecording(round.ReplayHoleDataList[0].HoleId);
        for (int stroke = 0; stroke < strokes; stroke++)
        {
            Q4.GAME.ShotRecord shotRecord = rival.mRoundingRecords.CreateNextShotRecord(1, 4);
            // These points come on top of nothing or are already on the card when the hole is
            // closed. The total must be the recorded 92 in both cases, so they have to be replaced
            // and not added to.
            shotRecord.AddBirdPoint(eSHOT_COMPENSATION.PERFECTSHOT, 8f);
            rival.mRoundingRecords.mRecords.PushShotRecord(shotRecord);
        }
        // Closes the hole early. With no stroke or one stroke played, it must still end with 2
        // strokes.
        Assert.True(rival.MakeHoleResult());
        Assert.Equal((2, 92f), (rival.mRoundingRecords.mRecords.GetHoleRecord(1)!.mShotCount, rival.mRoundingRecords.TotalBirdPoint));
    }

    /// <summary>The round may have waited for days.</summary>
    [Fact]
    public void A_watched_player_has_each_holes_strength()
    {
        ReplayRoundData round = CreateRound();
        // Only the second hole is recorded with more strength, as after a change of gear during a
        // break.
        round.ReplayHoleDataList[1].PlayerDeckInfo.DeckInfoList[0].eqGearTotalAbt[(int)eABILITY_TYPE.POWER] += 50;
        var watched = new NetReplayPlayer(round);
        int[] power = [.. round.ReplayHoleDataList.Select(hole =>
        {
            // Seeking the hole selects the deck from which the strength is read, so it has to come
            // before the question.
            watched.SeekRecording(hole.HoleId);
            return watched.GetPlayerStat(eCHAR_TYPE.D02, isFriendChar: false)![(int)eABILITY_TYPE.POWER];
        })];
        // The second hole has the additional 50. The third is back at the strength of the first,
        // so nothing may be carried over from the hole watched before.
        Assert.Equal((50, 0), (power[1] - power[0], power[2] - power[0]));
    }

    /// <summary>Some golfers can hold two, and luck may bring one before the first stroke.</summary>
    [Fact]
    public void A_watcher_sees_everything_the_golfer_holds()
    {
        var golfersRound = new Q4.GAME.RoundingRecord();
        golfersRound.AddAcquiredSpecialSkill(SKILL.TORNADO, SKILL.BLACKHOLE, thishole: false);
        // Taking the address opens the timeline of the stroke and notes the skills already held as
        // actions in it. Without this call, there would be no last timeline to take them from.
        golfersRound.OnAddressTaken(isAutoPlaying: false);
        ReplayRoundData round = CreateRound();
        // Puts those actions in front of the recorded ones, so the watcher learns of both skills
        // at the start of the first stroke.
        round.ReplayHoleDataList[0].ShotTimelineList[0].PlayerActionDataList.InsertRange(0,
            golfersRound.mRecords.LastShotTimeline!.PlayerActionDataList);
        Assert.True(CEngine.Instance!.WatchRound(round));
        Pilot.WaitUntil("the recorded golfer holds both skills", static () => RoomManager.Instance.ReplayPlayer is { } watched
            && (watched.GetSpecialSkillHave(0), watched.GetSpecialSkillHave(1)) == (SKILL.TORNADO, SKILL.BLACKHOLE), 60f);
    }

    /// <summary>For a hole that was interrupted, only the strokes after the break are recorded.</summary>
    [Fact]
    public void A_stroke_taken_back_after_a_break_is_not_replayed()
    {
        var records = new Q4.GAME.Records();
        // This stroke is from before the break: it is pushed without taking an address, so it has
        // no timeline. From here on, there are fewer timelines than strokes, and taking strokes
        // back must allow for that.
        records.PushShotRecord(new Q4.GAME.ShotRecord { mShotCount = 1 });
        PlayStroke(2);
        // Stroke 2 is played, taken back and played again. Its first timeline must go with it,
        // which leaves one for the second try and one for the address taken next. A forgotten one
        // would make three.
        records.PopShotRecord();
        PlayStroke(2);
        records.SetAddressTime(isAutoPlaying: false);
        Assert.Equal(2, records.ShotTimelineList.Count); // the last one is still being aimed
        records.PopShotRecord();
        records.PopShotRecord(); // from before the break
        // Nothing recorded is left by now. Playing stroke 1 again and taking the next address
        // gives two timelines once more.
        PlayStroke(1);
        records.SetAddressTime(isAutoPlaying: false);
        Assert.Equal(2, records.ShotTimelineList.Count);

        // Plays a whole stroke: the address opens its timeline, and the pushed record completes
        // it. The order matters, because a record pushed without an address has no timeline of its
        // own.
        void PlayStroke(byte number)
        {
            records.SetAddressTime(isAutoPlaying: false);
            records.PushShotRecord(new Q4.GAME.ShotRecord { mShotCount = number });
        }
    }

    /// <summary>Otherwise, nobody would see what the chalk was good for.</summary>
    [Fact]
    public void A_watcher_sees_a_putts_line()
    {
        Assert.True(CEngine.Instance!.WatchRound(CreateRound()));
        Pilot.WaitUntil("the recorded golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        Pilot.Step(5); // the golfer steps up to the ball
        CPlayer watched = CPlayerManager.CurPlayerInstance()!;
        System.Numerics.Vector3 cup = CTerrain.Instance.GetHolePos();
        // Puts the ball 2 units beside the cup with a putter, because the recorded stroke is not a
        // putt and would show no line.
        watched.SetAIPosition(CTerrain.Instance.GetBallPosition(cup + System.Numerics.Vector3.UnitX * 2f), cup, eCLUB_TYPE.CT_LP);
        watched.SetSpendItem(ItemManager.Instance.GetSpendItem(eSPEND_TYPE.PUTTINGGUIDE)!);
        Pilot.Step(5);
        // The ball that draws the line is enabled for a watcher too, though the marker for aiming
        // stays hidden.
        Assert.Equal((true, true), (watched.IsPutting(), CSimBall.Instance!.IsEnable()));
        Assert.False(UIWindowManager.Instance!.InGame!.GetGameUI<UITargetMarker>()!.IsActive); // watchers don't aim
    }

    /// <summary>The last putts there have dropped at the rim.</summary>
    [Fact]
    public void A_cup_widened_by_a_team_member_is_as_wide_for_a_watcher()
    {
        const int OpenDoor = 513;
        ReplayRoundData round = CreateRound();
        PLAY_DECK_INFO teammate = CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D01);
        // Only the teammate has the talent, and the recorded golfer who plays the hole doesn't.
        // The cup can be widened only if the whole team is looked at.
        teammate.charSkill[0] = new CHARACTER_SKILL_INFO { groupId = OpenDoor, level = 3 };
        round.DeckInfo.DeckInfoList.Add(teammate);
        // The holes have to be played by a team, since under the single player's rule from
        // CreateHole a second golfer would take no part.
        foreach (ReplayHoleData hole in round.ReplayHoleDataList) hole.GameRule = eGAME_RULE.STROKE_TAG_HOLE;
        Assert.True(CEngine.Instance!.WatchRound(round));
        Pilot.WaitUntil("the recorded golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        // Level 3 of the talent makes the cup 1.15 times as wide.
        Assert.Equal(1.15f, CTerrain.Instance.HoleRatio);
    }

    /// <summary>It must be tapped in, as it was when it was recorded.</summary>
    [Fact]
    public void A_conceded_putt_is_replayed_as_one()
    {
        ReplayRoundData round = CreateRound();
        Assert.True(CEngine.Instance!.WatchRound(round));
        // The course has to be loaded before the cup's place is known, and the stroke must not
        // have been read yet. The introduction lies between the two.
        Pilot.WaitUntil("the recorded golfer arrives",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        // The round that is being watched is changed here while it runs. The stroke is due after 6
        // seconds, which leaves time to turn it into a putt.
        SHOT_INFO1 putt = GetShot(round);
        // The ball lies 0.15 units from the cup, near enough for the putt to be conceded.
        System.Numerics.Vector3 ball = CTerrain.Instance.GetBallPosition(Cup + System.Numerics.Vector3.UnitX * 0.15f);
        (putt.clubType, putt.ballposx, putt.ballposy, putt.ballposz, putt.balldstx, putt.balldsty, putt.balldstz) =
            (eCLUB_TYPE.CT_LP, ball.X, ball.Y, ball.Z, Cup.X, Cup.Y, Cup.Z);
        Pilot.WaitUntil("it strikes", static () => Golfer.PlayerState == PLAYERSTATE.PS_REPLAYSWING, 30f);
        Assert.True(Golfer.IsAutoPutting());
    }

    /// <summary>The whole stroke is reported at once, while its gauge still seems to run.</summary>
    [Fact]
    public void A_chip_in_is_celebrated_for_a_watcher()
    {
        ReplayRoundData round = CreateRound();
        // The gauge starts at 1.5 seconds and the stroke comes at 2.5, so the result is known to
        // the game a while before the ball flies.
        ReplayShotTimeline stroke = CreateStroke(2.5f, 1.5f);
        // Byte 0 of an action holds its kind. The rest may stay blank, since starting the gauge
        // needs no more.
        stroke.PlayerActionDataList[0].PlayerActionData[0] = (byte)PLAYERACTION.GAUGESTART;
        // The flight ends in the cup. One stroke with this ending makes the hole a chip-in, for
        // which the word must appear.
        stroke.PlayerShotData.ShotInfoEx.endAreaType = (sbyte)eTERRAIN_TYPE.HOLE;
        round.ReplayHoleDataList[0] = CreateHole(1, stroke);
        Assert.True(CEngine.Instance!.WatchRound(round));
        Pilot.WaitUntil("the ball flies",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_SHOT }, 60f);
        // The words are grouped by kind, and the group has the name of the enum value. One active
        // child in it is enough, whichever word fits the score.
        Engine.Transform words = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngameShow>()!.imageTextRoot.Children
            .First(static group => group.Object.Name == nameof(eShowResultType.HOLE_RESULT));
        Pilot.WaitUntil("the word is shown", () => words.Children.Any(static word => word.Object.Active), 10f);
    }

    /// <summary>
    /// The whole recorded stroke is reported at once. The card must not show a holed ball while the golfer is still calling a skill, nor
    /// the button the number of the next stroke.
    /// </summary>
    [Theory]
    [InlineData(SKILL.HIGHSHOT, SKILL.COUNT)]
    [InlineData(SKILL.COUNT, SKILL.TORNADO)]
    public void A_watched_strokes_result_stays_hidden_until_its_ball_arrives(SKILL shape, SKILL special)
    {
        ReplayRoundData round = CreateRound();
        ReplayShotTimeline stroke = CreateStroke(2.5f, 1.5f);
        stroke.PlayerActionDataList[0].PlayerActionData[0] = (byte)PLAYERACTION.GAUGESTART;
        // The ball is holed with this stroke, so a result that is shown too early can be seen on
        // the card.
        stroke.PlayerShotData.ShotInfoEx.endAreaType = (sbyte)eTERRAIN_TYPE.HOLE;
        (stroke.PlayerShotData.ShotInfo1.skill, stroke.PlayerShotData.ShotInfo1.skill2) = (shape, special);
        round.ReplayHoleDataList[0] = CreateHole(1, stroke);
        Assert.True(CEngine.Instance!.WatchRound(round));
        Pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        UIInGame hud = UIWindowManager.Instance!.InGame!;
        UI_NameCard card = hud.CurrentUINameCardGroup!.Object.GetInChildren<UI_NameCard>()!;
        // Collects each different combination of button, stroke number and result that was
        // visible. A set keeps repeated ones once, so a single wrong frame is enough to leave a
        // second entry.
        HashSet<(string, string, bool)> visibleResults = [];
        Pilot.WaitUntil("the ball is there", () =>
        {
            // States after the flight have higher values than PS_SHOT. Collecting ends there,
            // because the result may be shown from then on.
            if (Golfer.PlayerState > PLAYERSTATE.PS_SHOT) return true;
            visibleResults.Add((hud.UiShotButton!.m_sShotCount.Content, card.m_sStrokes.m_sCurShotCount.Content,
                card.m_sHoleResult.Object.Active));
            return false;
        }, 60f);
        // From the aim to the end of the flight, the button said 1ST, the card said 1, and the
        // result was hidden.
        Assert.Equal([("1ST", "1", false)], visibleResults);
        // The card gets one step to follow the ball's arrival. After it, the result has to be
        // visible, so hiding it for good would not pass either.
        Pilot.Step();
        Assert.True(card.m_sHoleResult.Object.Active);
    }

    /// <summary>
    /// Raising a press takes time. Otherwise, the shot that was recorded after it would never come, and the golfer would stand there for
    /// ever.
    /// </summary>
    [Fact]
    public void A_watched_stroke_continues_after_its_press_was_improved()
    {
        ReplayRoundData round = CreateRound();
        // The gauge starts after 1 second, the press is improved at 1.8, and both the final press
        // and the stroke are due at 4.2. Improving it must not hold up the clock so that the last
        // two are missed.
        ReplayShotTimeline stroke = CreateStroke(4.2f, 1f);
        stroke.PlayerActionDataList[0].PlayerActionData[0] = (byte)PLAYERACTION.GAUGESTART;
        AddAction(1.8f, new CPlayerAction { m_eAction = PLAYERACTION.CRUSH, m_eImpactZone = eIMPACT_ZONE.NICE, m_fFloat = 0.2f });
        AddAction(4.2f, new CPlayerAction { m_eAction = PLAYERACTION.SHOTINPUT, m_eImpactZone = eIMPACT_ZONE.NICE, m_fFloat = 0.2f });
        round.ReplayHoleDataList[0] = CreateHole(1, stroke);
        Assert.True(CEngine.Instance!.WatchRound(round));
        Pilot.WaitUntil("the press is improved",
            static () => CPlayerManager.CurPlayerInstance() is { IsReplayPlayer: true, PlayerState: PLAYERSTATE.PS_CRUSH }, 60f);
        // Reaching the flight is the point of the test. A golfer who is stuck in PS_CRUSH would
        // let this wait run out.
        Pilot.WaitUntil("the ball flies", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT, 20f);

        // These actions carry an impact zone and a number, so they are packed like real ones
        // instead of being left blank as in CreateStroke. They have to be added in the order of
        // their times.
        void AddAction(float time, CPlayerAction action) =>
            stroke.PlayerActionDataList.Add(
                new ReplayPlayerActionData(time, CPlayerActionManager.GeneratePacket(action).gameControlPlayData));
    }

    /// <summary>
    /// Some work on the ball, and a putt from the fringe needs one. A card must count only once, and its points not at all where clubs are
    /// lent.
    /// </summary>
    /// <param name="hasReportedCards">Whether the server has reported the golfer's cards, as in a round with others.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_recording_includes_talents_and_cards(bool hasLentGear, bool hasReportedCards)
    {
        const int OpenDoor = 513, LongEcho = 440013, Skylark = 410071, Heron = 410051;
        InventoryManager inventory = InventoryManager.Instance;
        inventory.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = Skylark, itemId = Skylark, equipCharSlot = (byte)eCHAR_TYPE.D01,
            totalAbt = [50, 0, 0, 0, 0]
        }, isNew: false);
        // The card sits in the wood above through that wood's unique id. The wood in turn is
        // carried by the golfer, which is how the card comes to work for her.
        inventory.SetServerSkillCard(new SKILL_CARD
        {
            itemUniqueId = LongEcho, itemId = LongEcho, itemLevel = 1, equipGearType = eGEAR_TYPE.WOOD, equipGearUniqueId = Skylark,
        }, isNew: false);
        CharacterSlotManager.Instance.ApplySkillFromServer(
            new CHARACTER_SKILL_INFO { charIndex = (byte)eCHAR_TYPE.D01, groupId = OpenDoor, level = 3 });
        // Lends seven clubs with successive ids starting at Heron, in place of the golfer's own.
        if (hasLentGear)
            InGameSpecialRuleManager.Instance.AddSetSpecialRule(
                new() { ruleType = eSPECIAL_RULE_CATEGORY.GEAR_EQUIP, ruleInfoIndex = [.. Enumerable.Range(Heron, 7)] });
        RoomManager.Instance.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D01]);
        // Enters the cards in the deck, as a server's report would. Saving the hole then meets
        // them twice, in the deck and in the inventory.
        if (hasReportedCards) inventory.FillCards(RoomManager.Instance.m_tMyPlayer.deckInfos[0]);
        ReplayDataManager.Instance.SaveHole(CTerrain.Instance.mCurStage.GetHoleByIndex(1)!, new Q4.GAME.Record { mHole = 1 });
        var watched = new NetReplayPlayer(ReplayDataManager.Instance.LoadFromFile()!);
        Assert.Contains(watched.GetPlayerAbility(eCHAR_TYPE.D01),
            static talent => talent.m_eEffectList.Contains(eABILITY_EFFECT.HOLECUPRADIUS));
        // Single fails if the card is missing, and also if it was counted twice because the deck
        // already had it.
        Assert.Equal(eABILITY_EFFECT.BURSTBACKSPINDISTANCE, Assert.Single(watched.GetPlayerSkillAbility(eCHAR_TYPE.D01)).effect);
        // The living player is the measure for all three cases: with lent clubs, the recording
        // must give the points of the card no more than the game does.
        Assert.Equal(RoomManager.Instance.m_tMyPlayer.GetPlayerStat(eCHAR_TYPE.D01, isFriendChar: false),
            watched.GetPlayerStat(eCHAR_TYPE.D01, isFriendChar: false));
    }

    /// <summary>Special gear counts for the line that it has joined.</summary>
    [Fact]
    public void A_recording_includes_all_bonuses_of_gear_clothes_and_caddie()
    {
        const int Wildfeather = 411041, SkylarkIron = 410072, SkylarkWedge = 410073, Skylark = 5, Shirt = 510011;
        const long LightInRough = 200030101;
        const byte Wren = (byte)eCHAR_TYPE.D01;
        InventoryManager inventory = InventoryManager.Instance;
        CharacterSlotManager slotManager = CharacterSlotManager.Instance;
        slotManager.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = Wren, level = 1 });
        // Two pieces of one line and one special piece. The special one belongs to no line by
        // itself, so the line's bonus depends on what it has joined.
        foreach (int gear in (int[])[Wildfeather, SkylarkIron, SkylarkWedge])
            inventory.SetServerGearItem(new GEARITEM { itemUniqueId = gear, itemId = gear, equipCharSlot = Wren }, isNew: false);
        // Lets the special gear join the line of the other two. This has to be recorded too, or
        // the watched player would have a piece less of that line.
        slotManager.GetHaveCharacterSlot(eCHAR_TYPE.D01)!.specialGearGroupId = Skylark;
        // Puts on one piece of clothing for each of the four places, with ids from 510011 to
        // 510014, so that the whole set is worn.
        for (int part = 0; part < 4; part++)
            inventory.SetServerCostumeInfo(new COSTUME
            {
                itemUniqueId = Shirt + part, costumeId = Shirt
                    + part, costumeType = (byte)part, costumeRank = (byte)eITEM_RANK.EPIC, costumeCount = 1, costumeEquipCharSlot = Wren,
            });
        slotManager.SetCaddieInfo(
            new CADDIE_INFO { slotIndex = 0, rank = 1, level = 1, equipCharSlot = Wren, skill = [LightInRough, 0, 0] });
        RoomManager.Instance.m_tMyPlayer.SetTagTurnInfo([eCHAR_TYPE.D01]);
        ReplayDataManager.Instance.SaveHole(CTerrain.Instance.mCurStage.GetHoleByIndex(1)!, new Q4.GAME.Record { mHole = 1 });
        var watched = new NetReplayPlayer(ReplayDataManager.Instance.LoadFromFile()!);
        // Sorted by id, since the two sides may list the same bonuses in a different order.
        long[] abilityIds = [.. inventory.GetEquipAbility(eCHAR_TYPE.D01, eShowStatType.ALL).Select(static ability => ability.idx).Order()];
        Assert.Equal(4, abilityIds.Length); // the line, the caddie's own talent, what it has learned, and the clothes
        Assert.Equal(abilityIds, watched.GetPlayerAbility(eCHAR_TYPE.D01).Select(static ability => ability.idx).Order());
        // the same for its computer double
        Assert.Equal(inventory.GetGearSetAbility(eCHAR_TYPE.D01, originStat: false).Abilities,
            new NetAIPlayer(eCHAR_TYPE.D01, 1).GetGearSets(eCHAR_TYPE.D01).Abilities);
    }

    /// <summary>
    /// Another player's round is played alongside, stroke by stroke, in its own wind, to its own cup and past its own boxes.
    /// </summary>
    [Fact]
    public void An_opponent_plays_as_it_was_recorded()
    {
        NetPlayer me = RoomManager.Instance.m_tMyPlayer;
        // Places the boxes for hole 1 with an offset of -7, before the hole is played and
        // recorded. The same pair is expected again in the match against the recording.
        CTerrain.Instance.SetSkillFieldEventSetting(1, -7);
        CTerrain.Instance.SetSkillFieldEvent(Golfer, isHoleStart: true);
        // A scripted golfer really plays the hole, so the recording has true flights and times.
        // The number of strokes is kept to compare with the opponent's.
        int strokes = ScriptedGolfer.PlayHole(Pilot, 1);
        Pilot.WaitUntil("the hole is recorded", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        ReplayRoundData recorded = ReplayDataManager.Instance.LoadFromFile()!;
        // The recording is read before the round ends, and the match starts only once the lobby is
        // back.
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);

        AINPCManager.Instance.AddReplayRoundDataForAI(recorded, "Wren", 1);
        RoomManager room = RoomManager.Instance;
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        CEngine.Instance.StartActPlay(1010);
        Pilot.WaitUntil("the golfer aims", static () =>
            CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        NetPlayer rival = room.GetOtherPlayer()!;
        // The cup stands where it stood in the recording, so the opponent's putts go to the right
        // place.
        Assert.Equal((-19999L, "Wren", recorded.ReplayHoleDataList[0].HoleLoadingInfo.envHolecupIndex),
            (rival.userVexaKey, rival.Name, CTerrain.Instance.mHoleCupNumber));
        Assert.Equal((1, -7), (me.GetSkillFieldEventHole(), me.GetSkillFieldEventOffsetHole()));
        // The player himself does nothing while the opponent plays. Its strokes have to come from
        // its own recording and not wait for a turn.
        Pilot.WaitUntil("it has played its hole", () => rival.mRoundingRecords.mRecords.IsHoleEnd(1), 300f);
        Assert.Equal(strokes, rival.mRoundingRecords.mRecords.GetHoleShotCount(1));
        Assert.True(Golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, "nobody has to wait for it");
        Assert.Empty(Pilot.Errors);
    }

    /// <summary>Every ball must come to rest where it did in the recording.</summary>
    [Fact]
    public void Autoplay_may_follow_a_recorded_round()
    {
        ScriptedGolfer.PlayHole(Pilot, 1);
        Pilot.WaitUntil("the hole is recorded", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        ReplayRoundData recorded = ReplayDataManager.Instance.LoadFromFile()!;
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);

        // The recording is handed over before the match starts, and autoplay is switched on for
        // the league, the mode that is about to be played.
        AINPCManager.Instance.ReplayRounDataForAutoPlay = recorded;
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        RoomManager.SetAutoPlaying(eTOTAL_GAME_MODE.LEAGUE, true);
        CEngine.Instance.StartActPlay(1010);
        Pilot.WaitUntil("the golfer has played its hole", static () => CEngine.Instance!.m_nRoundingIndex == 2, 400f);
        // Compares stroke by stroke and exactly, so one more stroke, or one that rolls a little
        // farther, fails. The second recording is the one that autoplay has just made.
        Assert.Equal(GetRestPositions(recorded), GetRestPositions(ReplayDataManager.Instance.LoadFromFile()!));
        Assert.Empty(Pilot.Errors);

        static IEnumerable<Vector3> GetRestPositions(ReplayRoundData round) =>
            round.ReplayHoleDataList[0].ShotTimelineList.Select(static stroke => stroke.PlayerShotData.GetRestPosition());
    }

    /// <summary>
    /// The holes come from several players. Otherwise, a ball that dropped at the rim of a wide cup would seem to run past.
    /// </summary>
    [Fact]
    public void An_opponents_ball_has_the_help_recorded_for_each_hole()
    {
        const int OpenDoor = 513, LongEcho = 13;
        ReplayRoundData opponentsRound = CreateRound();
        PLAY_DECK_INFO teammate = CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D01);
        teammate.charSkill[0] = new CHARACTER_SKILL_INFO { groupId = OpenDoor, level = 3 };
        (teammate.eqSkillCardId[0], teammate.eqSkillCardLevel[0]) = (LongEcho, 1);
        ReplayHoleData secondHole = opponentsRound.ReplayHoleDataList[1];
        // The helper is in the deck of the second hole only. The first hole must get nothing from
        // her.
        secondHole.PlayerDeckInfo.DeckInfoList.Add(teammate);
        (secondHole.GameRule, secondHole.HoleLoadingInfo.holeArrayIndex) = (eGAME_RULE.STROKE_TAG_HOLE, 1); // it was the teammate's turn
        ReplayHoleData lastHole = opponentsRound.ReplayHoleDataList[2];
        // Two cards in different clubs of the golfer who strikes first on the last hole.
        PLAY_DECK_INFO thirdDeck = lastHole.PlayerDeckInfo.DeckInfoList[0];
        // one in each of two clubs
        for (int piece = 0; piece < 2; piece++) (thirdDeck.eqSkillCardId[piece], thirdDeck.eqSkillCardLevel[piece]) = (LongEcho, 1);
        lastHole.PlayerDeckInfo.DeckInfoList.Add(CharacterSlotManager.Instance.MakeDeckInfo(eCHAR_TYPE.D01));
        (lastHole.GameRule, lastHole.HoleLoadingInfo.holeArrayIndex) = (eGAME_RULE.STROKE_TAG_SHOT, 2); // the other golfer struck second
        opponentsRound.ReplayHoleDataList.ForEach(static hole => hole.ExtraTimeHoleInfo = ReplayHoleData.NoExtraTime);
        CEngine.Instance!.ClearCurrentRound();
        AINPCManager.Instance.AddReplayRoundDataForAI(opponentsRound, "Wren", 1);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE;
        CEngine.Instance.StartActPlay(1010);
        Pilot.WaitUntil("the golfer aims",
            static () => CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        NetPlayer rival = RoomManager.Instance.GetOtherPlayer()!;
        CPlayer golfer = CPlayerManager.GetRoomPlayerByVexaID(rival.userVexaKey)!;
        // The pairs are what each hole should give, as cup and spin. Hole 1 has neither. On hole
        // 2, the teammate's talent gives 1.15 and her one card 3. On hole 3, two cards of the same
        // kind add up to 2 * 3 = 6, and nobody widens the cup.
        foreach ((ReplayHoleData hole, (float cup, float spin)) in opponentsRound.ReplayHoleDataList.Zip([(0f, 0f), (1.15f, 3f), (0f, 6f)]))
        {
            rival.SeekRecording(hole.HoleId);
            // The abilities are gathered when the hole begins, so this must follow the seeking.
            // Otherwise, those of the hole before would be compared.
            golfer.InitHole();
            Assert.Equal((cup, cup, spin), (golfer.Abilities.CupWidthBonus, golfer.GetBallAbility(eABILITY_EFFECT.HOLECUPRADIUS),
                golfer.GetBallAbility(eABILITY_EFFECT.BURSTBACKSPINDISTANCE)));
        }
        // Now the golfer without cards strikes first, and the spin must be gone. The golfer noted
        // with the stroke goes before the hole's usual order.
        lastHole.ShotTimelineList[0].Golfer = 1; // the order continued from the hole before
        golfer.InitHole();
        Assert.Equal(0f, golfer.GetBallAbility(eABILITY_EFFECT.BURSTBACKSPINDISTANCE));
        lastHole.ShotTimelineList[0].Golfer = 0;
        // With the order set back, one finished stroke makes the next one the second, which is the
        // other golfer's turn.
        rival.mRoundingRecords.mRecords.PushShotRecord(rival.mRoundingRecords.CreateNextShotRecord(3, 4));
        // Placing the ball for the next stroke changes the golfer, and his abilities have to
        // change with him. He has no card, so 0 is expected.
        golfer.SetAIPosition(CTerrain.Instance.m_sTShotPos, CTerrain.Instance.GetHolePos(), eCLUB_TYPE.CT_1W);
        Assert.Equal(0f, golfer.GetBallAbility(eABILITY_EFFECT.BURSTBACKSPINDISTANCE));
    }

    /// <summary>The match for which the opponent was found may never have begun.</summary>
    [Fact]
    public void A_player_without_an_opponent_has_his_own_wind()
    {
        const double StormyWind = 77d;
        ReplayRoundData opponentsRound = CreateRound();
        // Marks the opponent's second hole with a wind that can be recognised.
        opponentsRound.ReplayHoleDataList[1].HoleLoadingInfo.envWindPower = StormyWind;
        // The opponent is made ready, but no match against him is started. He must have no
        // influence on the round that is already running.
        AINPCManager.Instance.AddReplayRoundDataForAI(opponentsRound, "Wren", 1);
        // Asks for the hole after the first one, which is where the recorded wind would be taken
        // over by mistake.
        MessageQueue.SendEvent("GameRule/CreateHoleInfoAndPushRcvPacket", [new MessageParam((byte)1)]);
        Pilot.WaitUntil("the next hole is announced", static () => CEngine.Instance!.m_nRoundingIndex == 2, 60f);
        Assert.NotEqual(StormyWind, Q4.GAME.SingleRoundingSave.Instance.HoleLoadingInfo.envWindPower);
    }

    /// <summary>The score is spread evenly, and the first holes get the rest.</summary>
    [Fact]
    public void A_rivals_score_is_spread_over_the_holes()
    {
        NetAIPlayer rival = GameRuleBase.CreateAIPlayerInCompetition(new CCompetitionRankInfo { tourScore = -5, birdPoint = 20 },
            CStageData.Instance.GetStage(1010)!);
        // A score of -5 gives the first five of the nine holes -1 each and the other four 0.
        Assert.Equal([-1, -1, -1, -1, -1, 0, 0, 0, 0], rival.m_iHoleScore.Take(9).Select(static score => (int)score));
        // 20 points over nine holes make 2 each with 2 left over, so the first two holes get 3.
        Assert.Equal([3, 3, 2, 2, 2, 2, 2, 2, 2], rival.m_iHoleBirdPoint.Take(9).Select(static points => (int)points));
    }
}
