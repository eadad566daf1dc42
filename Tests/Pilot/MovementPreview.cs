/*
 * Renders one animation state as a strip of still figures, with one picture for each active
 * character. Run opens the first tee, sets up a fixed camera, then lines up golfers started at
 * evenly spread fractions of the state, photographs them and destroys the row before the next
 * character. The name of the state alone decides which animator and which club are used.
 */
using System.Numerics;
using Engine;
using NetMessage;

namespace Plumefrolic.Pilot;

/// <summary>Takes pictures of one movement, with several moments of each golfer in a row, so that its author can see it.</summary>
static class MovementPreview
{
    const int PoseCount = 8;
    const float PoseSpacing = 0.95f;
    const float CameraDistance = 8f;

    public static int Run(string state, PilotOptions options)
    {
        using var pilot = new GamePilot(options with { OpensWindow = true, PictureFolder = options.PictureFolder ?? "pictures" },
            Console.WriteLine);
        (Vector3 tee, Vector3 forward) = FirstTee.Open(pilot);
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 31f;
        camera.Transform.Position = tee + forward * CameraDistance + Vector3.UnitY * 1.1f;
        camera.Transform.LookAt(tee + Vector3.UnitY * 0.75f);

        eAnimatorType controller = state.StartsWith("LOBBY", StringComparison.Ordinal) ? eAnimatorType.OUT_GAME : eAnimatorType.IN_GAME;
        foreach (eCHAR_TYPE type in CharacterSlotManager.Instance.ActiveCharacters)
        {
            var row = new SceneObject("Row");
            for (int i = 0; i < PoseCount; i++)
            {
                // Centres the row on the tee: the factor runs from 3.5 down to -3.5, so pose 0
                // stands 3.325 to the camera's left and pose 7 equally far to its right.
                Vector3 point = tee - camera.Transform.Right * ((PoseCount - 1) / 2f - i) * PoseSpacing;
                CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(row.Transform, type, [0, 0, 0, 0], point,
                    Turn.ToEuler(Turn.Look(forward)), null, 0, controller);
                // Dividing by PoseCount - 1 gives 0, 1/7 and so on up to 1, so both ends of the
                // movement are seen.
                if (!golfer.m_sPlayerAnimator!.Play(state, crossFade: 0f, startFraction: i / (PoseCount - 1f)))
                {
                    pilot.Print($"{type} has no movement {state}.");
                    return 1;
                }
                if (controller == eAnimatorType.IN_GAME) golfer.LoadClubs([new ClubObject(GetClub(state))]);
            }
            pilot.Step(2);
            pilot.TakePicture($"{state}-{type}");
            row.Destroy();
        }
        return pilot.Errors.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Only the text before the first underscore counts, and any unlisted word gets a wood.
    /// </summary>
    static eCLUB_GROUP GetClub(string state) => state.Split('_')[0] switch
    {
        "IRON" => eCLUB_GROUP.CG_IRON,
        "WEDGE" => eCLUB_GROUP.CG_WEDGE,
        "PUTTER" or "PUTTERLONG" or "PUTTERSHORT" => eCLUB_GROUP.CG_PUTTER,
        _ => eCLUB_GROUP.CG_WOODS,
    };
}
