using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>A match against the computer, in which both golfers play on their own.</summary>
sealed class MatchPlay : Scenario
{
    public override string Name => "match";

    public override string Summary => "a match against the computer, from the lobby to its result, with pictures";

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Picture("lobby");
        pilot.Tap("MatchButton");
        pilot.Until("the golfers are presented", static () => UIWindowManager.Instance?.InGame?.GetGameUI<UITeeOffVs>() is { IsActive: true }, 60f);
        pilot.Seconds(1f);
        pilot.Picture("versus");
        pilot.Until("the match begins", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
        pilot.Seconds(1f);
        pilot.Picture("first-tee");
        Chat(pilot);
        pilot.Tap("BTN_AUTOPLAY");
        CPlayer? before = null;
        while (!IsOver())
        {
            pilot.Until(Describe(), () => CPlayerManager.CurPlayerInstance() is var golfer && (IsOver() || !ReferenceEquals(golfer, before) || golfer?.IsHoleOut() != false), 120f);
            before = CPlayerManager.CurPlayerInstance();
            pilot.Seconds(before?.IsHoleOut() != false ? 2f : 6f);
            if (CEngine.Instance!.m_nRoundingIndex <= 2 || CTerrain.Instance.IsExtraHole()) pilot.Picture($"turn-{before?.m_sPlayerName}-{before?.PlayerState}");
        }
        pilot.Picture("card");
        int lead = RoomManager.Instance.SingleMatchLead;
        pilot.Tap("OnClickNext");
        pilot.Seconds(8f);
        pilot.Picture("result");
        int boxes = RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mFieldItemGetCount;
        CaddieMissionManager wishes = CaddieMissionManager.Instance;
        return $"lead {lead}, {boxes} boxes, the caddie's wish {wishes.m_sCaddieMission?.mission} {wishes.m_nCaddieMissionCount} times";
    }

    static void Chat(GamePilot pilot)
    {
        pilot.Tap("BTN_EMOTICON");
        pilot.Seconds(0.5f);
        pilot.Picture("faces");
        pilot.Tap("TAB_PHRASES");
        pilot.Seconds(0.5f);
        pilot.Picture("phrases");
        pilot.Tap("SLOT_PHRASE");
        pilot.Seconds(1f);
        pilot.Picture("said");
    }

    static bool IsOver() => UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true };

    static string Describe() => CPlayerManager.CurPlayerInstance() is not { } golfer ? "the next hole loads"
        : $"hole {CEngine.Instance!.m_nRoundingIndex}, {golfer.m_sPlayerName}, stroke {golfer.GetHoleShotCount()}: {golfer.m_eClubType}, "
            + $"{CUtil.GetDistXZ(golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos()):0.0} m to go";
}
