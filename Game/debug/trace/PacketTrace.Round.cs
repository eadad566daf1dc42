using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>Records what golfers and cameras do. They always report it; only games in test mode record it.</content>
static partial class PacketTrace
{
    public static void OnGameCurrentPlayerState(long player, PLAYERSTATE state)
    {
        if (Cheat.IsAllowed) AddText(player, $"PLAYERSTATE:{GetName(player)}_{state}");
    }

    /// <summary>A shot is about to be shown.</summary>
    public static void OnGameCameraImpactState(CPlayer golfer, IMPACTCAMERASET cameras)
    {
        if (!Cheat.IsAllowed || RoundCamera.MainCamera is not { } camera) return;
        string name = GetName(golfer.mVexaID);
        AddText(Login.playerID, $"CAMERA_IMPACT:{OwnName}_{cameras}");
        AddText(golfer.mVexaID, $"IMPACT_BALL:{name}_{FormatPosition(golfer.GetBallPos())}");
        AddText(golfer.mVexaID, $"IMPACT_CAMERA_1:{name}_{camera.Object.Name}_{FormatPosition(camera.Transform.Position)}");
        AddText(golfer.mVexaID, $"IMPACT_CAMERA_2:{name}_{golfer.m_CBall?.Transform.LocalScale.X}_{camera.Near}");
    }

    /// <summary>A hole begins.</summary>
    public static void OnGameActivePlayerCount()
    {
        if (Cheat.IsAllowed) AddText(Login.playerID, $"ACTIVE_PLAYER_COUNT:{CPlayerManager.RoomPlayers().Count()}");
    }

    public static void OnGameMyCeremonyStart(CPlayer golfer, CAMERA_CEREMONY kind)
    {
        if (Cheat.IsAllowed && golfer.m_bMyPlayer)
            AddText(Login.playerID, $"{kind}_MY_CEREMONY:{FormatPosition(golfer.Transform.Position)}");
    }

    public static void OnGameMySetPosition(CPlayer golfer, Vector3 position)
    {
        if (Cheat.IsAllowed && golfer.m_bMyPlayer) AddText(Login.playerID, $"MY_SET_POSITION:{FormatPosition(position)}");
    }

    /// <param name="record">Null if there was none.</param>
    public static void OnGamePushShotRecord(long player, ShotRecord? record)
    {
        if (Cheat.IsAllowed)
            AddText(player, $"PUSH_RECORD:{GetName(player)}_HoleOut:{record is { mHoleOut: true }}_Success:{record is not null}");
    }

    /// <summary>A party's ball is finished on this hole.</summary>
    public static void OnGameHoleOutProcess(NetParty party, int ballIndex, ShotResult shot)
    {
        if (!Cheat.IsAllowed) return;
        string name = party == Room.GetParty(isMyParty: true) ? "MyParty" : "OppParty";
        if (shot.IsHoleIn) AddText(AllPlayers, $"{name}'s - HoleOut:{ballIndex}");
        if (shot.IsDoublePar) AddText(AllPlayers, $"{name}'s - DoublePar:{ballIndex}");
    }

    /// <summary>A match between parties moves on to its next step.</summary>
    public static void OnSwitchFlow(string step)
    {
        if (Cheat.IsAllowed) AddText(Login.playerID, $"{OwnName}:{step}");
    }

    static string FormatPosition(Vector3 point) => $"({point.X:0.##},{point.Y:0.##},{point.Z:0.##})";
}
