namespace Plumefrolic;

/// <summary>Lets the lobby's golfer speak when its movement changes by itself.</summary>
public sealed class PlayerLobbyState : StateBehaviour
{
    /// <summary>The movement whose words it says.</summary>
    public PLAYERANIMATION voiceanistr = PLAYERANIMATION.PA_COUNT;

    public override void OnEntered(Animator animator)
    {
        if (voiceanistr != PLAYERANIMATION.PA_COUNT) CPlayerManager.PlayerOutGameInstance()?.PlayAnimationVoice(voiceanistr, -1f);
    }
}
