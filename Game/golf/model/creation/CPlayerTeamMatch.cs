using System.Numerics;

namespace Plumefrolic;

/// <summary>The golfer of a team match. Such matches are calculated shot by shot from the golfers' stats, so nothing is visible.</summary>
public sealed class CPlayerTeamMatch : CPlayer
{
    readonly int[] m_BuffAbility = new int[(int)eABILITY_TYPE.MAX];

    /// <summary>The profile of the player it belongs to, if it isn't the local player.</summary>
    FriendCharacterProfile? m_CharacterProfile;

    /// <summary>0 if only the golfer's stats are needed.</summary>
    public int HolePar { get; set; }

    protected internal override int Par => HolePar;

    protected internal override bool IsHoleStart => m_bIsTShot;

    /// <summary>
    /// A calculated hole belongs to no round, so abilities that depend on the last round don't apply. Neither do abilities already included
    /// in a profile's stats, or those that help a whole team, which are part of the match's bonus.
    /// </summary>
    protected internal override bool IsApplicable(AbilityData ability) =>
        base.IsApplicable(ability) && !ability.DependsOnRound && !ability.RaisesTeamStat(eABILITY_TYPE.CONTROL)
        && (m_bMyPlayer || !ability.IsStatWriteAbility(eShowStatType.ALL));

    /// <param name="buffAbility">In whole points, one value per stat; empty to change nothing.</param>
    public void SetBuffAbility(ReadOnlySpan<int> buffAbility)
    {
        for (int i = 0; i < buffAbility.Length; i++) m_BuffAbility[i] = buffAbility[i] * CharacterStats.Point;
    }

    public void SetFriendCharacterProfile(FriendCharacterProfile profile) => m_CharacterProfile = profile;

    /// <summary>Does nothing, because the golfer doesn't stand on a hole. The ball has <see cref="SetBallPosition"/>.</summary>
    public override void SetPosition(Vector3 pos) { }

    /// <summary>Places the invisible ball.</summary>
    public void SetBallPosition(Vector3 pos, Vector3 tshotpos)
    {
        m_bIsTShot = CUtil.GetDistXZ(pos, tshotpos) <= MaxTeeDistance;
        m_sBallSourcePosition = pos;
        if (m_CBall is not { } ball) return;
        ball.m_sSourcePosition = pos;
        ball.SetPosition(pos);
        ball.SetState(BALLSTATE.BS_STOP);
        ball.m_eBallExtraState = IsPlugged(pos) ? BALLEXTRASTATE.BES_BUNKEREGG : BALLEXTRASTATE.BES_NONE;
        ball.EnableRender(false);
    }

    /// <summary>
    /// The player's caddies help the team, not the individual golfer. The stats of other players' golfers come from their profiles.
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
