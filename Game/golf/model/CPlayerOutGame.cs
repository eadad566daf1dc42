namespace Plumefrolic;

/// <summary>A golfer outside of rounds, who only wants to be looked at.</summary>
public sealed class CPlayerOutGame : CPlayerBase
{
    const PLAYERANIMATION Rest = PLAYERANIMATION.PA_LOBBY_MAIN_STAND;

    /// <summary>Walks in and stays.</summary>
    public void Appear()
    {
        ShowClub(eCLUB_TYPE.CT_1W);
        PlayAnimation(PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR, crossfade: false, replay: true);
    }

    /// <summary>Is pleased to be touched.</summary>
    public void Greet() => PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_TOUCH, crossfade: true);

    protected override void OnFrame()
    {
        if (m_eCurAnimation != Rest && AnimationTime >= AnimationLength - CrossFade) PlayAnimation(Rest, crossfade: true);
    }
}
