using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;
using Interface;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Two real games meet in a room and play a match. This one brings the server and starts the other as a process of its own, for the game's
/// managers exist once a process. Each strikes its own ball and watches the other's; in the end both cards must be alike.
/// ROOM_HOLES sets how many holes (1); with ROOM_CUT the guest's program ends after its first stroke and comes back. With ROOM_GOES it ends
/// without a word when it loads, aims, hits or watches: the host must win all the same.
/// </summary>
sealed class TwoGames : Scenario
{
    const string ServerVariable = "ROOM_SERVER";

    static readonly string? Goes = Environment.GetEnvironmentVariable("ROOM_GOES");

    readonly Stopwatch watch = new();
    bool isCutOff;
    float began;
    bool isGuest;

    public override string Name => "pair";

    public override string Summary => "two games, a process each, meet in a room and play a match";

    static FriendlyMatchManager Friendly => FriendlyMatchManager.Instance;

    static RoomManager Room => RoomManager.Instance;

    public override string Fly(GamePilot pilot)
    {
        if (Environment.GetEnvironmentVariable(ServerVariable) is { } server) return PlayGuest(pilot, server);
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        using Process guest = StartGuest();
        try
        {
            Friendly.FriendVexaKey = long.Parse(Told(guest, "key"), CultureInfo.InvariantCulture);
            Friendly.FriendlyMatchState = eFRIENDLY_MATCH_STATE.REQUEST;
            Friendly.FriendlyMatchOption.playHoleCnt = int.TryParse(Environment.GetEnvironmentVariable("ROOM_HOLES"), out int holes) ? holes : 1;
            Meet(pilot, () => Friendly.JoinRoomIndex > 0);
            pilot.Seconds(1f); // the server hears who is invited
            guest.StandardInput.WriteLine(Friendly.JoinRoomIndex);
            string card = Play(pilot);
            if (Goes is not null) return HasWon ? $"{card}; the host has won" : throw new PilotFault("The host hasn't won.");
            string other = Told(guest, "card");
            return card == other ? card : throw new PilotFault($"This game has '{card}', the other '{other}'.");
        }
        finally
        {
            if (!guest.HasExited) guest.Kill();
        }
    }

    static bool HasWon => MatchModeManager.Instance.mResultInfo is { gameResult: eRESULT.WINNER };

    /// <summary>As a power cut would end it.</summary>
    static void GoIfDue(CPlayer? golfer)
    {
        bool due = Goes switch
        {
            "loads" => Room.CurGameRule is not null,
            "aims" => golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM },
            "hits" => golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_SHOT },
            "watches" => golfer is { m_bMyPlayer: false, PlayerState: PLAYERSTATE.PS_SHOT },
            _ => false,
        };
        if (due) Process.GetCurrentProcess().Kill();
    }

    static Process StartGuest()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(TwoGames).Assembly.Location, "pair", "--seed", "2"])
            { RedirectStandardInput = true, RedirectStandardOutput = true };
        start.Environment[ServerVariable] = WebDefine.CUR_URL;
        return Process.Start(start)!;
    }

    static string Told(Process guest, string word)
    {
        while (guest.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(word + " ", StringComparison.Ordinal)) return line[(word.Length + 1)..];
        throw new PilotFault($"The other game ends without a {word}.");
    }

    string PlayGuest(GamePilot pilot, string server)
    {
        isGuest = true;
        WebDefine.InitAutoURL(server);
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Wrens");
        Console.WriteLine($"key {LoginData.Instance.playerID}");
        Task<string?> room = Task.Run(Console.In.ReadLineAsync);
        pilot.Wait("the room is open", () => room.IsCompleted, 600f);
        Friendly.JoinRoomIndex = ushort.Parse(room.Result!, CultureInfo.InvariantCulture);
        Friendly.FriendlyMatchState = eFRIENDLY_MATCH_STATE.RECEIVE;
        Meet(pilot, static () => Room.PlayerCount > 1);
        isCutOff = Environment.GetEnvironmentVariable("ROOM_CUT") is not null;
        string card = Play(pilot);
        Console.WriteLine($"card {card}");
        return card;
    }

    static void Meet(GamePilot pilot, Func<bool> isThere)
    {
        CNetwork.Instance.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.MULTIPLAY_FRIENDLY_MATCH_CHANNEL_TYPE);
        pilot.Until("the player is in a room", isThere);
    }

    /// <summary>Gets ready and plays to the result.</summary>
    string Play(GamePilot pilot)
    {
        (began, float end) = (Clock.Time, Clock.Time + 400f);
        watch.Restart();
        while (Room.PlayerCount < 2) Pace(pilot);
        CNetwork.Instance.GAME_REQ_ROOM_READY();
        for (; UIWindowManager.Instance?.InGame?.UiRoundResultGroup is not { IsActive: true }; Pace(pilot))
        {
            if (Clock.Time > end) throw new PilotFault("The match doesn't end.");
            if (UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }) pilot.Tap("OnClickNext");
            CPlayer? golfer = CPlayerManager.CurPlayerInstance();
            if (isGuest) GoIfDue(golfer);
            if (golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM } && CSceneMgr.Instance.CurrentScene is SceneMainGame
                && !UIManager.Instance!.IsUITouchBlock) Strike(pilot, golfer);
            if (isCutOff && golfer is { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_SHOTEND }) ComeBack(pilot);
        }
        return string.Join("; ", Room.Players.OrderBy(static player => player.Name)
            .Select(static player => $"{player.Name} {player.mRoundingRecords.mRecords.GetHoleShotCount(1)}"));
    }

    /// <summary>The program ends between two strokes, and finds back to the others.</summary>
    void ComeBack(GamePilot pilot)
    {
        isCutOff = false;
        pilot.Kill();
        Newcomer.ReturnToOthers(pilot);
        began = Clock.Time;
        watch.Restart();
    }

    void Strike(GamePilot pilot, CPlayer golfer)
    {
        Pace(pilot, 30);
        if (CPlayerManager.CurPlayerInstance() != golfer || golfer.PlayerState != PLAYERSTATE.PS_AIM) return;
        pilot.Say($"strikes, {CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go");
        pilot.Tap("BTN_SHOT");
        for (int i = 0; i < 90 && golfer.PlayerState is not (PLAYERSTATE.PS_ACCURACY or >= PLAYERSTATE.PS_REPLAYSWING); i++) Pace(pilot);
        if (golfer.PlayerState == PLAYERSTATE.PS_ACCURACY)
        {
            for (int i = 0; i < 300 && !(CGauge.Instance.IsGaugeShotAble() && CGauge.Instance.GetCursorTime() <= 3.15f); i++) Pace(pilot);
            pilot.Press(Key.Space);
        }
        for (int i = 0; i < 60 && golfer.PlayerState < PLAYERSTATE.PS_REPLAYSWING; i++) Pace(pilot);
    }

    /// <summary>Two games keep step only if neither runs ahead of the clock on the wall.</summary>
    void Pace(GamePilot pilot, int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            pilot.Step();
            double ahead = Clock.Time - began - watch.Elapsed.TotalSeconds;
            if (ahead > 0) Thread.Sleep((int)(ahead * 1000) + 1);
        }
    }
}
