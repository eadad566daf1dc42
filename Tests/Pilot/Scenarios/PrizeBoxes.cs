using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Opens one box of every kind and a whole row of them, and skips some.</summary>
sealed class PrizeBoxes : Scenario
{
    static readonly string[] Kinds =
    [
        "box-picnic", "box-clothes", "box-season", "box-epic", "box-rare", "box-legend", "box-gold", "box-cup",
        "box-team", "box-frolic", "box-card", "box-nest", "box-keepsake",
        "box-welcome", "package",
    ];

    static readonly int[] Gear = [410052, 410063, 410051, 410074, 410057, 410066, 410101, 410053, 410065, 410081, 410054];

    public override string Name => "boxes";

    public override string Summary => "a box of every kind arrives and is opened, some with legends, some skipped; best with --film";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static UI_GachaResult Box => Windows.GetPopup<UI_GachaResult>()!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        Windows.ShowGachaResult(Boxes("box-lark", 11) with { IsPrecious = true });
        pilot.Until("the nest is there", static () => Windows.GetPopup<UIGachaDirection>() is not null);
        Look(pilot, "comes", 0.3f, 0.7f, 1.1f, 1.6f, 2.1f, 2.7f);
        pilot.Seconds(1f);
        pilot.Picture("waits");
        Windows.GetPopup<UIGachaDirection>()!.OnClickFilm();
        Look(pilot, "opens", 0.8f, 1.1f, 1.25f, 1.4f, 1.6f);
        pilot.Until("the cards are shown", static () => Windows.GetPopup<UI_GachaResult>() is { m_OpenAllBtn.Active: true });
        Box.OnClickOpenAll();
        pilot.Seconds(1.5f);
        pilot.Picture("all-but-legends");
        pilot.TurnGoldenCards("legend");
        pilot.Seconds(0.5f);
        pilot.Picture("done");
        UI_GachaResult last = Box;
        Windows.ShowGachaResult(Boxes("box-lark", 1) with { IsPrecious = true });
        pilot.Until("the next box takes the place of the last", () => last == null);
        pilot.Seconds(0.5f);
        Windows.GetPopup<UIGachaDirection>()!.OnClickFilm();
        pilot.Seconds(0.5f);
        pilot.Picture("next-dropped");
        Windows.GetPopup<UIGachaDirection>()!.OnClickSkip();
        pilot.Until("the box's card is shown", static () => Windows.GetPopup<UI_GachaResult>() is { m_OKBtn.Active: true });
        Leave(pilot);

        Open(pilot, "box-epic", 11);
        pilot.Seconds(0.3f);
        pilot.Drag(Screen.Size / 2f, Screen.Size / 2f, frames: 40);
        if (GoldenCards.All.Exists(static card => card is { IsOpen: false, IsLegend: false }))
            throw new PilotFault("A finger that stays down doesn't end the play.");
        if (GoldenCards.All.Exists(static card => card is { IsOpen: true, IsLegend: true }))
            throw new PilotFault("A golden card has opened without a touch of its own.");
        pilot.Seconds(0.5f);
        pilot.Picture("skipped");
        Leave(pilot);

        foreach (string kind in Kinds)
        {
            Open(pilot, kind, 1);
            pilot.Seconds(1.3f);
            pilot.Picture(kind);
            Box.OnClickNext();
            pilot.Seconds(0.22f);
            pilot.Picture($"{kind}-open");
            Box.OnClose();
            Leave(pilot);
        }
        return $"{Kinds.Length + 1} boxes";
    }

    /// <param name="moments">When to take pictures, in seconds from now.</param>
    static void Look(GamePilot pilot, string what, params float[] moments)
    {
        float last = 0f;
        foreach (float moment in moments)
        {
            pilot.Seconds(moment - last);
            last = moment;
            pilot.Picture($"{what}-{moment * 100f:000}");
        }
    }

    static BoxPrizes Boxes(string picture, int count) => new(picture, [.. Gear[..count].Select(static id => new ITEM_INFO
    {
        itemType = (byte)eITEM_TYPE.GEAR, itemId = id, itemCount = 1, itemRank = (byte)ItemManager.Instance.Find(id)!.rank,
    })]);

    static void Open(GamePilot pilot, string picture, int count)
    {
        Windows.ShowGachaResult(Boxes(picture, count));
        pilot.Until("the box comes", static () => Windows.GetPopup<UI_GachaResult>() is not null);
    }

    static void Leave(GamePilot pilot)
    {
        pilot.TurnGoldenCards();
        Box.OnClose();
        pilot.Until("the box has gone", static () => Windows.GetPopup<UI_GachaResult>() is null);
    }
}
