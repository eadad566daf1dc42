using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <content>The three best of a season, on their steps.</content>
sealed partial class LobbyStage
{
    const string PodiumName = "PODIUM";
    const float PodiumAway = 5.2f, PodiumSight = 1.04f;

    /// <summary>How high the winner's face is, which share of the way to it the eye has gone at first, and how long it takes to come back.</summary>
    const float WinnerFace = 1.6f, NearWinner = 0.62f, SecondsBack = 2.6f;

    static readonly PLAYERANIMATION[] Joys = [PLAYERANIMATION.PA_HOLE_WINNER, PLAYERANIMATION.PA_HOLE_WINNER02, PLAYERANIMATION.PA_HOLE_WINNER03];

    /// <param name="winners">The best first.</param>
    /// <returns>Brings back everybody as they are now.</returns>
    public static Action OpenPodium(IReadOnlyList<PLAY_DECK_INFO> winners)
    {
        Action restore = Remember();
        OpenEmpty();
        LobbyStage stage = current!;
        stage.SendGuestsAway();
        stage.Look(new Spot(0f, PodiumAway, PodiumSight), Stand);
        if (CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + PodiumName) is { } podium)
        {
            (podium.Transform.Position, podium.Transform.Rotation) = stage.InRoom(0f, PodiumAway);
            stage.guests.Add(podium);
            for (int i = 0; i < Math.Min(winners.Count, Joys.Length); i++)
                MakeGuest(winners[i], podium.Transform.Find($"WINNER_CHR_{i + 1:00}"), Vector3.Zero, Quaternion.Identity, eAnimatorType.AWARD)
                    .PlayAnimation(Joys[i], crossfade: false, replay: true);
        }
        Routine coming = stage.StartRoutine(stage.ComeBackFromWinner());
        return () =>
        {
            coming.Stop();
            if (stage != null) stage.SendGuestsAway();
            restore();
        };
    }

    /// <summary>The winner is seen alone, then all three.</summary>
    IEnumerator ComeBackFromWinner()
    {
        Vector3 end = eye.Transform.Position, sight = eye.Transform.Point(new Vector3(0f, 0f, PodiumAway));
        Vector3 winner = InRoom(0f, PodiumAway).Place + new Vector3(0f, WinnerFace, 0f), begin = Vector3.Lerp(end, winner, NearWinner);
        for (float time = 0f; time < SecondsBack; time += Clock.Delta)
        {
            float share = Blending.Smooth(0f, 1f, time / SecondsBack);
            eye.Transform.Position = Vector3.Lerp(begin, end, share);
            eye.Transform.LookAt(Vector3.Lerp(winner, sight, share));
            yield return null;
        }
        eye.Transform.Position = end;
        eye.Transform.LookAt(sight);
    }
}
