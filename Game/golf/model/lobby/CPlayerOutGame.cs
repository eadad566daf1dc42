namespace Plumefrolic;

/// <summary>A golfer outside of rounds: in the lobby, the shops and all menus that show one.</summary>
public sealed class CPlayerOutGame : CPlayerBase
{
    /// <summary>The time in an animation, in seconds, at which the wings spread.</summary>
    const float WingTime = 1f;

    /// <summary>In real seconds.</summary>
    double m_fBackWingAppearTime = double.MinValue;

    public void SetActive(bool active) => Object.Active = active;

    public bool IsActive() => Object.Active;

    /// <summary>Plays a state of the controller by its name.</summary>
    public void PlayAnimation(string ani, bool crossfade) => m_sPlayerAnimator?.Play(ani, crossfade ? CrossFade : 0f);

    /// <summary>Loads another controller of the golfer by its suffix.</summary>
    public new void SetAnimation(string animator) => base.SetAnimation(animator);

    /// <summary>How far the golfer hits with a club, in metres.</summary>
    public float GetClubPhysicalDist(eCLUB_TYPE type) =>
        GetClubPhysicalDist(type, Golfers.GetCharacterStat(mCharType)[(int)eABILITY_TYPE.POWER]);

    protected override void OnFrame()
    {
        m_fCurAnimationPlayTime += Clock.Delta;
        if (m_fCurAnimationPlayTime > WingTime && m_sBackWing?.Appear() == true) m_fBackWingAppearTime = Clock.RealTime;
    }

    /// <summary>Wings that were just spreading start again next time.</summary>
    protected override void OnDisabled()
    {
        if (Clock.RealTime - m_fBackWingAppearTime < WingTime) m_sBackWing?.Show(false);
        base.OnDisabled();
    }
}
