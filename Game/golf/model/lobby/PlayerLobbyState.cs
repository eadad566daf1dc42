namespace Plumefrolic;

/// <summary>Plays the lobby golfer's voice when its animation changes by itself.</summary>
public sealed class PlayerLobbyState : StateBehaviour
{
    /// <summary>The animation whose lines are spoken.</summary>
    public PLAYERANIMATION voiceanistr = PLAYERANIMATION.PA_COUNT;

    public override void OnEntered(Animator animator)
    {
        if (voiceanistr != PLAYERANIMATION.PA_COUNT) CPlayerManager.PlayerOutGameInstance()?.PlayAnimationVoice(voiceanistr, -1f);
    }
}
