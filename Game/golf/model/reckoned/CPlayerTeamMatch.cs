using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The golfer of a team match. Such matches are reckoned shot by shot from what the golfers can do, so there is nothing to see.
/// </summary>
public sealed class CPlayerTeamMatch : CPlayer
{
    readonly int[] m_BuffAbility = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>Whose golfer it is, if it isn't the player's own.</summary>
    FriendCharacterProfile? m_CharacterProfile;

    /// <summary>0 for a golfer who is only asked what it can do.</summary>
    public int HolePar { get; set; }

    protected internal override int Par => HolePar;

    protected internal override bool IsHoleStart => m_bIsTShot;

    /// <summary>
    /// A hole that is reckoned belongs to no round: the last one that was played says nothing about it. What a profile's stats hold isn't
    /// counted again, and what helps a whole team comes with the help for the match.
    /// </summary>
    protected internal override bool IsMeantHere(AbilityData ability) =>
        base.IsMeantHere(ability) && !ability.DependsOnRound && !ability.RaisesTeam(eABILITY_TYPE.CONTROL)
        && (m_bMyPlayer || !ability.IsStatWriteAbility(eShowStatType.ALL));

    /// <param name="buffAbility">In whole points, one for each stat; empty changes nothing.</param>
    public void SetBuffAbility(ReadOnlySpan<int> buffAbility)
    {
        for (int i = 0; i < buffAbility.Length; i++) m_BuffAbility[i] = buffAbility[i] * CharacterStats.Point;
    }

    public void SetFriendCharacterProfile(FriendCharacterProfile profile) => m_CharacterProfile = profile;

    /// <summary>It has no hole under its feet: where its ball lies, <see cref="SetBallPosition"/> says.</summary>
    public override void SetPosition(Vector3 pos) { }

    /// <summary>Lays the ball somewhere, unseen.</summary>
    public void SetBallPosition(Vector3 pos, Vector3 tshotpos)
    {
        m_bIsTShot = CUtil.GetDistXZ(pos, tshotpos) <= OnTee;
        m_sBallSourcePosition = pos;
        if (m_CBall is not { } ball) return;
        ball.m_sSourcePosition = pos;
        ball.SetPosition(pos);
        ball.SetState(BALLSTATE.BS_STOP);
        ball.m_eBallExtraState = IsPlugged(pos) ? BALLEXTRASTATE.BES_BUNKEREGG : BALLEXTRASTATE.BES_NONE;
        ball.EnableRender(false);
    }

    /// <summary>
    /// The player's own caddies help their team, not their golfer. Others' golfers bring what their profile tells of them.
    /// </summary>
    public override void SetPlayerStat()
    {
        int[]? stats = !m_bMyPlayer ? m_CharacterProfile?.GetTotalAbility(withSetItemEffect: false)
            : GetNetPlayer() is { } participant && participant.IsFriendChar() ? participant.GetPlayerStat(mCharType, isFriendChar: true)
            : Golfers.GetCharacterStat(mCharType, skipStatType: eShowStatType.CADDIE);
        if (stats is null) return;
        for (eABILITY_TYPE stat = eABILITY_TYPE.POWER; stat < eABILITY_TYPE.MAX; stat++)
            SetPlayerStat(stat, stats[(int)stat] + m_BuffAbility[(int)stat]);
    }
}
