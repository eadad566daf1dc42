using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Shows all caddies in a row on the first tee, a few at a time, to check their looks and their movements.</summary>
sealed class CaddieViews : Scenario
{
    const int CaddiesPerPicture = 5;
    const float CaddieSpacing = 0.4f;

    static readonly PETANIMATION[] Movements =
    [
        PETANIMATION.PA_SHOP_STAND, PETANIMATION.PA_INGAME_IDLE02_CHEER01, PETANIMATION.PA_VERYSORRY, PETANIMATION.PA_SHOP_IDLE03_SLEEP01,
        PETANIMATION.PA_SHOP_IDLE03_SLEEP02, PETANIMATION.PA_SHOP_IDLE04_LVUP, PETANIMATION.PA_INGAME_IDLE06_ADVICE,
    ];

    /// <summary>Includes the outfit that each caddie has from the start.</summary>
    const int OutfitCount = 6;

    public override string Name => "caddies";

    public override string Summary => "the caddies on the first tee, what they do and what they wear";

    public override string Run(GamePilot pilot)
    {
        DataLoadManager.Instance.LoadData();
        FirstTee firstTee = FirstTee.Open(pilot);
        (Vector3 tee, Vector3 forward) = firstTee;
        Vector3 right = firstTee.Right;
        List<CPet> caddies = [];
        for (eCADDIE_TYPE type = eCADDIE_TYPE.P01; type < eCADDIE_TYPE.MAX; type++)
        {
            CPet caddie = CPetManager.GenerateOutGameMatchModePet(type, bigPet: false);
            if (caddie.IsDummy()) throw new PilotException($"{type} has no model");
            caddie.Transform.Position = tee - right * ((int)type - 7) * CaddieSpacing;
            caddie.Transform.LookAt(caddie.Transform.Position + forward);
            caddies.Add(caddie);
        }

        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 34f;
        void TakePictures(string name)
        {
            for (int first = 0; first < caddies.Count; first += CaddiesPerPicture)
            {
                Vector3 center = tee - right * (first + CaddiesPerPicture / 2 - 7) * CaddieSpacing;
                camera.Transform.Position = center + forward * 1.9f + right * 0.2f + new Vector3(0f, 0.6f, 0f);
                camera.Transform.LookAt(center + new Vector3(0f, 0.24f, 0f));
                pilot.Step(2);
                pilot.TakePicture($"{name}-{first / CaddiesPerPicture + 1}");
            }
        }

        foreach (PETANIMATION movement in Movements)
        {
            foreach (CPet caddie in caddies) caddie.PlayAnimation(movement, forcePlayAni: true);
            pilot.WaitSeconds(0.8f);
            TakePictures(movement.ToString());
        }
        foreach (CPet caddie in caddies) caddie.PlayAnimation(PETANIMATION.PA_SHOP_STAND);
        for (int outfit = 2; outfit <= OutfitCount; outfit++)
        {
            foreach (CPet caddie in caddies)
                for (eCADDIE_COSTUME part = eCADDIE_COSTUME.HEAD; part <= eCADDIE_COSTUME.BAG; part++)
                    if (!caddie.SetFashion(part, outfit, 0)) throw new PilotException($"{caddie.m_ePetType} has no {part} number {outfit}");
            TakePictures($"outfit{outfit}");
        }
        return $"{caddies.Count} caddies, {Movements.Length} movements, {OutfitCount} outfits";
    }
}
