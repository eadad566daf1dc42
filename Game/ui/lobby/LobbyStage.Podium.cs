using System.Numerics;

namespace Plumefrolic;

/// <content>The three best of a season, on their steps.</content>
sealed partial class LobbyStage
{
    const string PodiumName = "PODIUM";
    const float PodiumAway = 5.2f, PodiumSight = 1.04f;

    static readonly PLAYERANIMATION[] Joys = [PLAYERANIMATION.PA_HOLE_WINNER, PLAYERANIMATION.PA_HOLE_WINNER02, PLAYERANIMATION.PA_HOLE_WINNER03];

    /// <param name="winners">The best first.</param>
    /// <returns>Brings back everybody as they are now.</returns>
    public static Action OpenPodium(IReadOnlyList<PLAY_DECK_INFO> winners)
    {
        Action restore = Remember();
        OpenEmpty();
        LobbyStage stage = current!;
        stage.SendGuestsAway();
        stage.Look(new Spot(0f, PodiumAway, PodiumSight), Stand, Face);
        if (CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + PodiumName) is { } podium)
        {
            (podium.Transform.Position, podium.Transform.Rotation) = stage.InRoom(0f, PodiumAway);
            stage.guests.Add(podium);
            for (int i = 0; i < Math.Min(winners.Count, Joys.Length); i++)
                MakeGuest(winners[i], podium.Transform.Find($"WINNER_CHR_{i + 1:00}"), Vector3.Zero, Quaternion.Identity, eAnimatorType.AWARD)
                    .PlayAnimation(Joys[i], crossfade: false, replay: true);
        }
        return () =>
        {
            if (stage != null) stage.SendGuestsAway();
            restore();
        };
    }
}
