/*
 * Lines up two copies of the active golfers at the first tee, one facing the camera and one turned
 * away, and photographs the row in one costume set after another. Run places the camera once, then
 * builds, dresses, photographs and destroys a row for a set before it begins the next. Nothing but
 * the row changes between pictures, so they can be compared directly.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows all golfers in each set of costumes, from the front and from behind.</summary>
sealed class CostumeViews : Scenario
{
    const int SetCount = 12;
    const int FirstClothesId = 2;
    const int FirstHatId = 101;
    const float GolferSpacing = 0.62f;

    public override string Name => "costumes";

    public override string Summary => "the golfers in all sets of costumes, from the front and from behind";

    public override string Run(GamePilot pilot)
    {
        (Vector3 tee, Vector3 forward) = FirstTee.Open(pilot);
        CCostumeData.Instance.Parse(); // some sets have their own eyes
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 30f;
        camera.Transform.Position = tee + forward * 7.4f + Vector3.UnitY;
        camera.Transform.LookAt(tee + Vector3.UnitY * 0.82f);
        eCHAR_TYPE[] characters = [.. CharacterSlotManager.Instance.ActiveCharacters];
        for (int set = 0; set < SetCount; set++)
        {
            var row = new SceneObject("Row");
            // The four ids advance together: set 0 gives 2, 101, 1, 1 and set 11 gives 13, 112,
            // 12, 12.
            int[] costume = [FirstClothesId + set, FirstHatId + set, 1 + set, 1 + set];
            for (int i = 0; i < 2 * characters.Length; i++)
            {
                // The half step centres the row on the tee. Two characters make four golfers, at
                // -0.93, -0.31, 0.31 and 0.93 along the camera's right.
                Vector3 point = tee + camera.Transform.Right * ((i - characters.Length + 0.5f) * GolferSpacing);
                Vector3 facing = i % 2 == 0 ? forward : -forward;
                CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(row.Transform, characters[i / 2], costume, point,
                    Turn.ToEuler(Turn.Look(facing)), null, 0);
                golfer.SetCostumeAniSet(set + 1);
                golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false);
            }
            pilot.WaitSeconds(2.4f);
            pilot.TakePicture($"set{set + 1}");
            row.Destroy();
        }
        return $"{SetCount} sets";
    }
}
