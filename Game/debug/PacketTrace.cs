namespace Plumefrolic;

/// <summary>Writes down for testers what the game and the servers say to each other, and about whose stroke.</summary>
static class PacketTrace
{
    /// <summary>Stands for everybody, and for what was told to somebody who came into a running round.</summary>
    public const long All = 0, Waiting = -999;

    const int Most = 2000;

    static readonly List<(long Player, string Text)> lines = [];

    /// <summary>Changes with every line.</summary>
    public static int Version { get; private set; }

    /// <summary>The newest first. What was told to a latecomer is in its own list only.</summary>
    public static IEnumerable<string> Lines(long player) => lines.AsEnumerable().Reverse()
        .Where(line => player == All ? line.Player != Waiting : line.Player == player).Select(static line => line.Text);

    static void AddText(long player, string text)
    {
        Log.Info(text);
        DateTime now = ServerClock.GetCurrentTime();
        if (lines.Count == Most) lines.RemoveAt(0);
        lines.Add((player, $"{now.Minute}:{now.Second}_{text}"));
        Version++;
    }

    public static void Told(MessageId id, AsyncSocketClass request)
    {
        if (!Cheat.IsAllowed || id == eSERVER_GAME_REQ.GAME_REQ_KEEPALIVE) return;
        AddText(Login.playerID, request switch
        {
            sGAME_REQ_GAME_SHOT1 shot => $"REQ_SHOT1:{NameOf(Login.playerID)}_Index:{shot.ballIndex}",
            sGAME_REQ_GAME_SHOT2 shot =>
                $"REQ_SHOT2:{NameOf(Login.playerID)}_Index:{shot.ballIndex}_EndArea:{(eTERRAIN_TYPE)shot.shotInfo.endAreaType}",
            _ => $"{id}",
        });
    }

    public static void Heard(MessageId id, AsyncSocketClass record)
    {
        if (!Cheat.IsAllowed || id == eSERVER_GAME_NOT.GAME_NOT_KEEPALIVE) return;
        (long player, string text) = record switch
        {
            sGAME_NOT_GAME_HOLE_PLAY hole =>
                (hole.firstShotPlayerVexaKey, $"HOLE_PLAY:{NameOf(hole.firstShotPlayerVexaKey)}_Index:{hole.ballIndex}"),
            sGAME_NOT_GAME_NEXT_PLAYER next =>
                (next.nextShotPlayerVexaKey, $"NEXT_PLAYER:{NameOf(next.nextShotPlayerVexaKey)}_Index:{next.ballIndex}"
                + $"_TIME:{TimeManager.SetTime(next.shotStartTime):T}"),
            sGAME_NOT_GAME_SHOT1 shot => (shot.shotPlayerVexaKey, $"SHOT1:{NameOf(shot.shotPlayerVexaKey)}_Index:{shot.ballIndex}"),
            sGAME_NOT_GAME_SHOT2 shot =>
                (shot.shotPlayerVexaKey, $"SHOT2:{NameOf(shot.shotPlayerVexaKey)}_Index:{shot.ballIndex}_RTime:{shot.remainTime}"
                + $"_SCnt:{shot.shotCnt}_BCnt:{shot.ballShotCount}_EndArea:{(eTERRAIN_TYPE)shot.shotInfo.endAreaType}"),
            sGAME_NOT_GAME_SHOT_TIMEOVER late =>
                (late.timeOverPlayerVexaKey, $"TIMEOVER:{NameOf(late.timeOverPlayerVexaKey)}_Index:{late.ballIndex}"),
            sGAME_NOT_GAME_HOLE_RESULT result =>
                (All, "HOLE RESULT " + string.Join(", ", result.data.Where(static one => one.playerVexaKey != 0)
                .Select(static one => $"{NameOf(one.playerVexaKey)}:Score:{one.score}_Shot:{one.shot}_Result:{one.holeResult}"))),
            _ => (All, record.ErrorCode == 0 ? $"{id}" : $"{id}: {(eNETWORK_ERROR_MSG)record.ErrorCode}"),
        };
        AddText(player, text);
        if (record is sGAME_ANS_ROOM_WAITPLAYERJOIN { err: 0 } waited) TellWaiting(waited.gameHistory);
    }

    /// <summary>How the round stood when somebody came into it.</summary>
    static void TellWaiting(ROOMGAMEHISTORY round)
    {
        lines.RemoveAll(static line => line.Player == Waiting);
        foreach (GAMEHISTORY_INFO one in round.gameHistory.Take(round.playerCount))
            AddText(Waiting, $"{NameOf(one.userVexaKey)}:SCnt:{one.shotCount}_HoleOut:{IsIn(one.mapTile)}");
        for (int party = 0; party < round.lastShot.GetLength(0); party++)
            for (int ball = 0; Room.GetParty(party) is not null && ball < round.lastShot.GetLength(1); ball++)
                if (round.lastShot[party, ball] is { isShotted: true } shot)
                    AddText(Waiting,
                        $"PARTY{party}_Index:{ball}_BCnt:{shot.shotCount}_HOut:{IsIn(shot.mapTile)}_{NameOf(shot.shotPlayerVexaKey)}_{shot.posX:0.#}/{shot.posY:0.#}/{shot.posZ:0.#}");
    }

    static bool IsIn(byte terrain) => (eTERRAIN_TYPE)terrain == eTERRAIN_TYPE.HOLE;

    static string NameOf(long player) => Room.GetPlayerNameByVexaID(player);
}
