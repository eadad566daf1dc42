namespace Q4;

/// <summary>What the golfers and caddies of recorded opponents may wear.</summary>
public sealed class SingleMatchLook
{
    [ExcelKey("D01_CLOTHES")] public int[] d01Clothes = [];
    [ExcelKey("D01_HAIR")] public int[] d01Hair = [];
    [ExcelKey("D01_FACE")] public int[] d01Face = [];
    [ExcelKey("D01_BAG")] public int[] d01Bag = [];
    [ExcelKey("D02_CLOTHES")] public int[] d02Clothes = [];
    [ExcelKey("D02_HAIR")] public int[] d02Hair = [];
    [ExcelKey("D02_FACE")] public int[] d02Face = [];
    [ExcelKey("D02_BAG")] public int[] d02Bag = [];
    [ExcelKey("D03_CLOTHES")] public int[] d03Clothes = [];
    [ExcelKey("D03_HAIR")] public int[] d03Hair = [];
    [ExcelKey("D03_FACE")] public int[] d03Face = [];
    [ExcelKey("D03_BAG")] public int[] d03Bag = [];
    [ExcelKey("D04_CLOTHES")] public int[] d04Clothes = [];
    [ExcelKey("D04_HAIR")] public int[] d04Hair = [];
    [ExcelKey("D04_FACE")] public int[] d04Face = [];
    [ExcelKey("D04_BAG")] public int[] d04Bag = [];
    [ExcelKey("GEAR_CLUB")] public int[] gearClub = [];
    [ExcelKey("GEAR_BALL")] public int[] gearBall = [];

    /// <summary>In how many of a hundred matches a caddie comes along.</summary>
    [ExcelKey("PET_APPEAR")] public int petAppear;

    [ExcelKey("P02_HEAD")] public int[] p02Head = [];
    [ExcelKey("P02_BODY")] public int[] p02Body = [];
    [ExcelKey("P02_BAG")] public int[] p02Bag = [];
    [ExcelKey("P03_HEAD")] public int[] p03Head = [];
    [ExcelKey("P03_BODY")] public int[] p03Body = [];
    [ExcelKey("P03_BAG")] public int[] p03Bag = [];
    [ExcelKey("P04_HEAD")] public int[] p04Head = [];
    [ExcelKey("P04_BODY")] public int[] p04Body = [];
    [ExcelKey("P04_BAG")] public int[] p04Bag = [];
    [ExcelKey("P05_HEAD")] public int[] p05Head = [];
    [ExcelKey("P05_BODY")] public int[] p05Body = [];
    [ExcelKey("P05_BAG")] public int[] p05Bag = [];
    [ExcelKey("P07_HEAD")] public int[] p07Head = [];
    [ExcelKey("P07_BODY")] public int[] p07Body = [];
    [ExcelKey("P07_BAG")] public int[] p07Bag = [];

    /// <summary>Clothes, hair, face, bag.</summary>
    Dictionary<eCHAR_TYPE, int[][]> characterCostumeContainer = [];

    /// <summary>Head, body, bag.</summary>
    Dictionary<eCADDIE_TYPE, int[][]> petCostumeContainer = [];

    public void SetContainer()
    {
        characterCostumeContainer = new()
        {
            [eCHAR_TYPE.D01] = [d01Clothes, d01Hair, d01Face, d01Bag],
            [eCHAR_TYPE.D02] = [d02Clothes, d02Hair, d02Face, d02Bag],
            [eCHAR_TYPE.D03] = [d03Clothes, d03Hair, d03Face, d03Bag],
            [eCHAR_TYPE.D04] = [d04Clothes, d04Hair, d04Face, d04Bag],
        };
        petCostumeContainer = new()
        {
            [eCADDIE_TYPE.P02] = [p02Head, p02Body, p02Bag],
            [eCADDIE_TYPE.P03] = [p03Head, p03Body, p03Bag],
            [eCADDIE_TYPE.P04] = [p04Head, p04Body, p04Bag],
            [eCADDIE_TYPE.P05] = [p05Head, p05Body, p05Bag],
            [eCADDIE_TYPE.P07] = [p07Head, p07Body, p07Bag],
        };
    }

    public void GetRandomCharacterCoustume(eCHAR_TYPE type, out int clothes, out int hair, out int face, out int bag,
        out int club, out int ball)
    {
        int[] costume = characterCostumeContainer.TryGetValue(type, out int[][]? lists) ? [.. lists.Select(Draw)] : new int[4];
        (clothes, hair, face, bag, club, ball) = (costume[0], costume[1], costume[2], costume[3], Draw(gearClub), Draw(gearBall));
    }

    public void GetRandomPetCostume(out eCADDIE_TYPE type, out int head, out int body, out int bag)
    {
        (type, int[][] lists) = petCostumeContainer.ElementAt(RandomSource.Shared.Range(0, petCostumeContainer.Count));
        (head, body, bag) = (Draw(lists[0]), Draw(lists[1]), Draw(lists[2]));
    }

    /// <summary>The first caddie never has a costume.</summary>
    public static void GetP01PetCostume(out eCADDIE_TYPE type, out int head, out int body, out int bag) =>
        (type, head, body, bag) = (eCADDIE_TYPE.P01, 0, 0, 0);

    public bool IsPetAppear() => RandomSource.Shared.Range(0, 100) < petAppear;

    static int Draw(int[] list) => list.Length == 0 ? 0 : list[RandomSource.Shared.Range(0, list.Length)];
}
