using System.Numerics;

namespace Plumefrolic;

/// <content>In a switch match the golfers of a party take turns on its balls.</content>
public partial class CPlayer
{
    /// <summary>The index of the ball in the party that the golfer plays.</summary>
    public int m_nShotBallIndex { get; set; }

    /// <summary>Null if every golfer plays its own ball.</summary>
    internal NetParty? Party => Room.m_GameRuleType == eGAME_RULE.SWITCH_MATCH ? GetNetPlayer()?.mParty : null;

    /// <summary>Whether the partner has to strike before both continue.</summary>
    public bool IsWaitingForPartner => Party?.GetBall(m_nShotBallIndex)?.IsStruck == true;

    /// <summary>The next lie of the golfer's ball, which a partner may have struck last.</summary>
    Vector3 GetNextLie(NetPlayer participant) =>
        Party?.GetNextPosition(m_nShotBallIndex, out _) ?? participant.mRoundingRecords.GetLastPostion(out _);

    /// <returns>Whether the view moves here. A golfer who has finished one ball may continue with another.</returns>
    bool TakePartyTurn(sGAME_NOT_GAME_NEXT_PLAYER msg)
    {
        m_nShotBallIndex = msg.ballIndex;
        if (PlayerState is > PLAYERSTATE.PS_SHOTEND and not PLAYERSTATE.PS_COUNT) PlayerState = PLAYERSTATE.PS_SHOTEND;
        if (Room.CurGameRule?.CheckChangePlayer(msg) == true) return true;
        NextShot();
        return false;
    }
}
