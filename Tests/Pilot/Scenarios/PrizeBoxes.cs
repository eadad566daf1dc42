using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Opens one box of every kind and a whole row of them, and skips some.</summary>
sealed class PrizeBoxes : Scenario
{
    static readonly string[] BoxPictures =
    [
        "box-picnic", "box-clothes", "box-season", "box-epic", "box-rare", "box-legend", "box-gold", "box-cup",
        "box-team", "box-frolic", "box-card", "box-nest", "box-keepsake",
        "box-welcome", "package",
    ];

    static readonly int[] GearIds = [410052, 410063, 410051, 410074, 410057, 410066, 410101, 410053, 410065, 410081, 410054];

    public override string Name => "boxes";

    public override string Summary => "a box of every kind arrives and is opened, some with legends, some skipped; best with --film";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_GachaResult BoxResult => Windows.GetPopup<UI_GachaResult>()!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        Windows.ShowGachaResult(CreatePrizes("box-lark", 11) with { IsPrecious = true });
        pilot.WaitUntil("the nest is there", static () => Windows.GetPopup<UIGachaDirection>() is not null);
        TakePictures(pilot, "comes", 0.3f, 0.7f, 1.1f, 1.6f, 2.1f, 2.7f);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("waits");
        Windows.GetPopup<UIGachaDirection>()!.OnClickFilm();
        TakePictures(pilot, "opens", 0.8f, 1.1f, 1.25f, 1.4f, 1.6f);
        pilot.WaitUntil("the cards are shown", static () => Windows.GetPopup<UI_GachaResult>() is { m_OpenAllBtn.Active: true });
        BoxResult.OnClickOpenAll();
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("all-but-legends");
        pilot.TurnGoldenCards("legend");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("done");
        UI_GachaResult lastResult = BoxResult;
        Windows.ShowGachaResult(CreatePrizes("box-lark", 1) with { IsPrecious = true });
        pilot.WaitUntil("the next box takes the place of the last", () => lastResult == null);
        pilot.WaitSeconds(0.5f);
        Windows.GetPopup<UIGachaDirection>()!.OnClickFilm();
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("next-dropped");
        Windows.GetPopup<UIGachaDirection>()!.OnClickSkip();
        pilot.WaitUntil("the box's card is shown", static () => Windows.GetPopup<UI_GachaResult>() is { m_OKBtn.Active: true });
        pilot.CloseBox();

        OpenBox(pilot, "box-epic", 11);
        pilot.WaitSeconds(0.3f);
        pilot.Drag(Screen.Size / 2f, Screen.Size / 2f, frames: 40);
        if (GoldenCards.All.Exists(static card => card is { IsOpen: false, IsLegend: false }))
            throw new PilotException("A finger that stays down doesn't end the play.");
        if (GoldenCards.All.Exists(static card => card is { IsOpen: true, IsLegend: true }))
            throw new PilotException("A golden card has opened without a touch of its own.");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("skipped");
        pilot.CloseBox();

        foreach (string boxPicture in BoxPictures)
        {
            OpenBox(pilot, boxPicture, 1);
            pilot.WaitSeconds(1.3f);
            pilot.TakePicture(boxPicture);
            BoxResult.OnClickNext();
            pilot.WaitSeconds(0.22f);
            pilot.TakePicture($"{boxPicture}-open");
            BoxResult.OnClose();
            pilot.CloseBox();
        }
        return $"{BoxPictures.Length + 1} boxes";
    }

    /// <param name="moments">When to take pictures, in seconds from now.</param>
    static void TakePictures(GamePilot pilot, string pictureName, params float[] moments)
    {
        float lastMoment = 0f;
        foreach (float moment in moments)
        {
            pilot.WaitSeconds(moment - lastMoment);
            lastMoment = moment;
            pilot.TakePicture($"{pictureName}-{moment * 100f:000}");
        }
    }

    static BoxPrizes CreatePrizes(string picture, int count) => new(picture, [.. GearIds[..count].Select(static id => new ITEM_INFO
    {
        itemType = (byte)eITEM_TYPE.GEAR, itemId = id, itemCount = 1, itemRank = (byte)ItemManager.Instance.Find(id)!.rank,
    })]);

    static void OpenBox(GamePilot pilot, string picture, int count)
    {
        Windows.ShowGachaResult(CreatePrizes(picture, count));
        pilot.WaitUntil("the box comes", static () => Windows.GetPopup<UI_GachaResult>() is not null);
    }
}
