namespace Plumefrolic;

/// <content>Records the network messages. They also go to the testers' log.</content>
static partial class PacketTrace
{
    public static void OnSent(MessageId id, AsyncSocketClass request)
    {
        if (!Cheat.IsAllowed || id == eSERVER_GAME_REQ.GAME_REQ_KEEPALIVE) return;
        Write(Login.playerID, request switch
        {
            sGAME_REQ_GAME_SHOT1 shot => $"REQ_SHOT1:{OwnName}_Index:{shot.ballIndex}",
            sGAME_REQ_GAME_SHOT2 shot =>
                $"REQ_SHOT2:{OwnName}_Index:{shot.ballIndex}_EndArea:{(eTERRAIN_TYPE)shot.shotInfo.endAreaType}",
            sGAME_REQ_GAME_SHOT_TIMEOVER => $"REQ_TIMEOVER:{OwnName}_Index:{CPlayerManager.MyPlayerInstance()?.m_nShotBallIndex}",
            sGAME_REQ_AI_CHANGE => $"REQ_AI_CHANGE:{OwnName}",
            _ => $"{id}",
        });
    }

    public static void OnReceived(MessageId id, AsyncSocketClass record)
    {
        if (!Cheat.IsAllowed || id == eSERVER_GAME_NOT.GAME_NOT_KEEPALIVE) return;
        (long player, string[] texts) = record switch
        {
            sGAME_ANS_AI_CHANGE { err: 0 } => (Login.playerID, [$"ANS_AI_CHANGE:{OwnName}"]),
            sGAME_NOT_GAME_HOLE_PLAY hole =>
                (hole.firstShotPlayerVexaKey, [$"HOLE_PLAY:{GetName(hole.firstShotPlayerVexaKey)}_Index:{hole.ballIndex}"]),
            sGAME_NOT_GAME_NEXT_PLAYER next => (next.nextShotPlayerVexaKey,
                [$"NEXT_PLAYER:{GetName(next.nextShotPlayerVexaKey)}_Index:{next.ballIndex}_TIME:{FormatTime(next.shotStartTime)}"]),
            sGAME_NOT_GAME_SHOT1 shot => (shot.shotPlayerVexaKey, [$"SHOT1:{GetName(shot.shotPlayerVexaKey)}_Index:{shot.ballIndex}"]),
            sGAME_NOT_GAME_SHOT2 shot => (shot.shotPlayerVexaKey, Describe(shot)),
            sGAME_NOT_GAME_SHOT_TIMEOVER timeOver => (timeOver.timeOverPlayerVexaKey, [Describe(timeOver)]),
            sGAME_NOT_GAME_HOLE_RESULT result => (AllPlayers, Describe(result)),
            sGAME_NOT_GAME_RESULT result => (AllPlayers,
                ["=========== GAME RESULT START ============", $"{OwnName}:Result:{result.gameResult}",
                    "============ GAME RESULT END ============="]),
            _ => (AllPlayers, new[] { record.ErrorCode == 0 ? $"{id}" : $"{id}: {(eNETWORK_ERROR_MSG)record.ErrorCode}" }),
        };
        foreach (string line in texts) Write(player, line);
        if (record is sGAME_ANS_ROOM_WAITPLAYERJOIN { err: 0 } join) LogRoundHistory(join.gameHistory);
    }

    static void Write(long player, string line)
    {
        Log.Info(line);
        AddText(player, line);
    }

    static string[] Describe(sGAME_NOT_GAME_SHOT2 shot)
    {
        string name = GetName(shot.shotPlayerVexaKey);
        return [$"SHOT2:{name}_Index:{shot.ballIndex}_RTime:{shot.remainTime}_SCnt:{shot.shotCnt}_BCnt:{shot.ballShotCount}",
            $"SHOT2_DETAIL:{name}_EndArea:{(eTERRAIN_TYPE)shot.shotInfo.endAreaType}"];
    }

    static string Describe(sGAME_NOT_GAME_SHOT_TIMEOVER timeOver)
    {
        long player = timeOver.timeOverPlayerVexaKey;
        int strokes = CPlayerManager.GetRoomPlayerByVexaID(player)?.GetHoleShotCount() ?? 0;
        int ballStrokes = Room.GetPlayerByVexaID(player)?.mParty?.GetShotRecordCount(timeOver.ballIndex) ?? strokes;
        return $"TIMEOVER:{GetName(player)}_Index{timeOver.ballIndex}_SCnt:{strokes}_BCnt{ballStrokes}";
    }

    static string[] Describe(sGAME_NOT_GAME_HOLE_RESULT result) =>
    [
        "============ HOLE RESULT START =============",
        .. result.data.Where(static entry => entry.playerVexaKey != 0)
        .Select(static entry => $"{GetName(entry.playerVexaKey)}:Index:{entry.ballIndex}"
            + $"_Score:{entry.score}_Shot:{entry.shot}_RemainTime:{entry.remainTime}_Result:{entry.holeResult}"),
        "============ HOLE RESULT END =============",
    ];

    /// <summary>The state of the round when a player joined it.</summary>
    static void LogRoundHistory(ROOMGAMEHISTORY round)
    {
        lines.RemoveAll(static line => line.Player == WaitingRoom);
        foreach (GAMEHISTORY_INFO entry in round.gameHistory.Take(round.playerCount))
            AddText(WaitingRoom, $"{GetName(entry.userVexaKey)}:SCnt:{entry.shotCount}_HoleOut:{IsInHole(entry.mapTile)}");
        for (int party = 0; party < round.lastShot.GetLength(0); party++)
            for (int ball = 0; Room.GetParty(party) is not null && ball < round.lastShot.GetLength(1); ball++)
                if (round.lastShot[party, ball] is { isShotted: true } shot)
                    AddText(WaitingRoom, $"{GetPartyName(party)}_Index:{ball}_BCnt:{shot.shotCount}_HOut:{IsInHole(shot.mapTile)}"
                        + $"_FSIndex:{shot.firstShotBallIndex}_Time:{FormatTime(shot.turnStartTime)}"
                        + $"_{GetName(shot.shotPlayerVexaKey)}_{shot.posX:0.#}/{shot.posY:0.#}/{shot.posZ:0.#}");
    }

    static string GetPartyName(int slot) =>
        Room.GetParty(isMyParty: true) is not { } ownParty ? "PARTY_NONE" : ownParty.Slot == slot ? "MY_PARTY" : "OPP_PARTY";

    static bool IsInHole(byte terrain) => (eTERRAIN_TYPE)terrain == eTERRAIN_TYPE.HOLE;

    static string FormatTime(DBTIMESTAMP time) => TimeManager.GetTimeString(TimeManager.SetTime(time), 1);
}
