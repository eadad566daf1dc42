using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows all golfers side by side on the first tee, to check their looks and their movements.</summary>
sealed class Golfers : Scenario
{
    static readonly (PLAYERANIMATION Movement, float Share, eCLUB_GROUP Club)[] Moments =
    [
        (PLAYERANIMATION.PA_DRIVER_STAND_IDLE, 0.2f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_DRIVER_UPSWING, 1f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_DRIVER_DOWNSWING, 0.4f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_DRIVER_DOWNSWING, 1f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_PUTTER_STAND_IDLE, 0.2f, eCLUB_GROUP.CG_PUTTER),
        (PLAYERANIMATION.PA_HOLE_BIRDIE, 0.5f, eCLUB_GROUP.CG_PUTTER),
        (PLAYERANIMATION.PA_LOBBY_MAIN_STAND, 0.2f, eCLUB_GROUP.CG_COUNT),
    ];

    const float Apart = 0.95f;

    public override string Name => "golfers";

    public override string Summary => "the golfers on the first tee, in the moments of a swing";

    public override string Fly(GamePilot pilot)
    {
        FirstTee place = FirstTee.Open(pilot);
        (Vector3 tee, Vector3 ahead) = place;
        Vector3 side = place.Side;
        eCHAR_TYPE[] all = [.. CharacterSlotManager.Instance.ActiveCharacters];
        CPlayerOutGame[] golfers = [.. all.Select((type, i) => Stand(type, tee + side * (i - (all.Length - 1) / 2f) * Apart, ahead))];

        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = tee + ahead * 3.6f + new Vector3(0f, 1.2f, 0f);
        camera.Transform.LookAt(tee + new Vector3(0f, 0.8f, 0f));
        foreach (bool mirrored in new[] { false, true })
            foreach ((PLAYERANIMATION movement, float fraction, eCLUB_GROUP club) in Moments)
            {
                foreach (CPlayerOutGame golfer in golfers) Pose(golfer, movement, fraction, club, mirrored);
                pilot.Seconds(0.1f);
                pilot.Picture(movement + (mirrored ? "-left" : ""));
            }
        return $"{Moments.Length} moments, right- and left-handed";
    }

    static CPlayerOutGame Stand(eCHAR_TYPE type, Vector3 point, Vector3 ahead)
    {
        CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(null, type, [0, 0, 0, 0], point, Vector3.Zero, null, 0);
        int line = 3 + 2 * (int)type;
        golfer.LoadClubs(
            [new ClubObject(eCLUB_GROUP.CG_WOODS, line, clubeffecttype: Q4.CLUB_EFFECT_TYPE.fire + (int)type % 3, effectlevel: 4),
            new ClubObject(eCLUB_GROUP.CG_PUTTER, line)]);
        golfer.Transform.LookAt(point + ahead);
        golfer.Object.Add<ContactShadow>();
        return golfer;
    }

    static void Pose(CPlayerOutGame golfer, PLAYERANIMATION movement, float fraction, eCLUB_GROUP club, bool mirrored)
    {
        golfer.HideAllClubs();
        golfer.RefreshClubHand(club, lefthand: true);
        golfer.SetMirrorState(mirrored);
        if (!golfer.PlayAnimation(movement, crossfade: false, replay: true, normalizedtime: fraction))
            throw new PilotFault($"{golfer.mCharType} has no {movement}");
    }
}
