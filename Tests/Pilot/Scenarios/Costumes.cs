/*
 * Photographs the active golfers at the first tee in twelve sets of costumes, with a front and a
 * back view of a golfer side by side. Fly fixes the camera before the loop, because the row is
 * laid out along the camera's right. The golfers of a set hang under one row object, and
 * destroying it clears the tee for the next set.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows all golfers in each set of costumes, from the front and from behind.</summary>
sealed class Costumes : Scenario
{
    const int Sets = 12;
    const int FirstClothes = 2;
    const int FirstHats = 101;
    const float Apart = 0.62f;

    public override string Name => "costumes";

    public override string Summary => "the golfers in all sets of costumes, from the front and from behind";

    public override string Fly(GamePilot pilot)
    {
        (Vector3 tee, Vector3 ahead) = FirstTee.Open(pilot);
        CCostumeData.Instance.Parse(); // some sets have their own eyes
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 30f;
        camera.Transform.Position = tee + ahead * 7.4f + Vector3.UnitY;
        camera.Transform.LookAt(tee + Vector3.UnitY * 0.82f);
        eCHAR_TYPE[] all = [.. CharacterSlotManager.Instance.ActiveCharacters];
        for (int set = 0; set < Sets; set++)
        {
            var row = new SceneObject("Row");
            int[] costume = [FirstClothes + set, FirstHats + set, 1 + set, 1 + set];
            for (int i = 0; i < 2 * all.Length; i++)
            {
                // With three characters, i runs from 0 to 5 and the factor from -2.5 to 2.5, so
                // the row stays centred whatever the number of golfers.
                Vector3 point = tee + camera.Transform.Right * ((i - all.Length + 0.5f) * Apart);
                // The camera stands ahead of the tee, so even places show a front and odd places a
                // back; all[i / 2] gives both neighbours the same character.
                Vector3 way = i % 2 == 0 ? ahead : -ahead;
                CPlayerOutGame golfer = CPlayerManager.GenerateDummyPlayer(row.Transform, all[i / 2], costume, point,
                    Turn.ToEuler(Turn.Look(way)), null, 0);
                golfer.SetCostumeAniSet(set + 1);
                golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_MAIN_STAND, crossfade: false);
            }
            pilot.Seconds(2.4f);
            pilot.Picture($"set{set + 1}");
            row.Destroy();
        }
        return $"{Sets} sets";
    }
}
