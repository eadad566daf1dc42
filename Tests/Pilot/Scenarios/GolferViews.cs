using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows all golfers side by side on the first tee, to check their looks and their movements.</summary>
sealed class GolferViews : Scenario
{
    static readonly (PLAYERANIMATION Movement, float Fraction, eCLUB_GROUP Club)[] Poses =
    [
        (PLAYERANIMATION.PA_DRIVER_STAND_IDLE, 0.2f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_DRIVER_UPSWING, 1f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_DRIVER_DOWNSWING, 0.4f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_DRIVER_DOWNSWING, 1f, eCLUB_GROUP.CG_DRIVER),
        (PLAYERANIMATION.PA_PUTTER_STAND_IDLE, 0.2f, eCLUB_GROUP.CG_PUTTER),
        (PLAYERANIMATION.PA_HOLE_BIRDIE, 0.5f, eCLUB_GROUP.CG_PUTTER),
        (PLAYERANIMATION.PA_LOBBY_MAIN_STAND, 0.2f, eCLUB_GROUP.CG_COUNT),
    ];

    const float GolferSpacing = 0.95f;

    public override string Name => "golfers";

    public override string Summary => "the golfers on the first tee, in the moments of a swing";

    public override string Run(GamePilot pilot)
    {
        FirstTee firstTee = FirstTee.Open(pilot);
        (Vector3 tee, Vector3 forward) = firstTee;
        Vector3 right = firstTee.Right;
        eCHAR_TYPE[] characters = [.. CharacterSlotManager.Instance.ActiveCharacters];
        CPlayerOutGame[] golfers = [.. characters.Select((type, i) => CreateGolfer(type,
            tee + right * (i - (characters.Length - 1) / 2f) * GolferSpacing, forward))];

        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = tee + forward * 3.6f + new Vector3(0f, 1.2f, 0f);
        camera.Transform.LookAt(tee + new Vector3(0f, 0.8f, 0f));
        foreach (bool isMirrored in new[] { false, true })
            foreach ((PLAYERANIMATION movement, float fraction, eCLUB_GROUP club) in Poses)
            {
                foreach (CPlayerOutGame golfer in golfers) ShowPose(golfer, movement, fraction, club, isMirrored);
                pilot.WaitSeconds(0.1f);
                pilot.TakePicture(movement + (isMirrored ? "-left" : ""));
            }
        return $"{Poses.Length} moments, right- and left-handed";
    }

    static CPlayerOutGame CreateGolfer(eCHAR_TYPE type, Vector3 point, Vector3 forward)
    {
        CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(null, type, [0, 0, 0, 0], point, Vector3.Zero, null, 0);
        int clubModel = 3 + 2 * (int)type;
        golfer.LoadClubs(
            [new ClubObject(eCLUB_GROUP.CG_WOODS, clubModel, clubeffecttype: Q4.CLUB_EFFECT_TYPE.fire + (int)type % 3, effectlevel: 4),
                new ClubObject(eCLUB_GROUP.CG_PUTTER, clubModel)]);
        golfer.Transform.LookAt(point + forward);
        golfer.Object.Add<ContactShadow>();
        return golfer;
    }

    static void ShowPose(CPlayerOutGame golfer, PLAYERANIMATION movement, float fraction, eCLUB_GROUP club, bool isMirrored)
    {
        golfer.HideAllClubs();
        golfer.RefreshClubHand(club, lefthand: true);
        golfer.SetMirrorState(isMirrored);
        if (!golfer.PlayAnimation(movement, crossfade: false, replay: true, normalizedtime: fraction))
            throw new PilotException($"{golfer.mCharType} has no {movement}");
    }
}
