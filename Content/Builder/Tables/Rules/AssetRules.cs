namespace Plumefrolic.Content;

/// <summary>Checks that the pictures, models and templates that tables name exist.</summary>
static class AssetRules
{
    /// <summary>The part of a golfer's model that each kind of clothes replaces.</summary>
    static readonly Dictionary<string, string> ClothesParts = new()
    {
        [nameof(ITEM_TYPE.CLOTHES)] = "BODY", [nameof(ITEM_TYPE.HAIR)] = "HAIR", [nameof(ITEM_TYPE.FACE)] = "GLASS",
        [nameof(ITEM_TYPE.BAG)] = "BACK",
    };

    /// <summary>The columns that contain the names of templates.</summary>
    static readonly (string Table, string Column)[] TemplateColumns =
    [
        ("TUTORIAL_TIP_POPUP_TABLE", "PREFAB"), ("CINEMATIC_MOVIE_TABLE", "FILE"), ("CINEMATIC_PLAY_TABLE", "CINEMATIC_1"),
        ("CINEMATIC_PLAY_TABLE", "CINEMATIC_2"), ("FIELD_ITEM_TABLE", "RESOURCE"),
    ];

    public static void CheckPictures(TableBook tables)
    {
        foreach (TableSheet table in tables.All)
            foreach (string column in table.Columns.Where(column => table.GetType(column) == CellKind.Picture))
                foreach (TableLine row in table.Rows) row.RequireAsset("picture", row[column]);
    }

    public static void CheckModels(TableBook tables)
    {
        foreach (TableLine piece in tables["COSTUME_TABLE"].Rows)
            if (piece.Number("FASHION_ID") is not 0 and var number) // 0 is what the golfer has from the start
                piece.RequireAsset("model", $"{piece["CHARACTER_LIMIT"]}M{number:000}{ClothesParts.GetValueOrDefault(piece["TYPE"])}_pre");
        foreach (TableLine piece in tables["CADDIE_COSTUME_TABLE"].Rows)
            piece.RequireAsset("model", $"{piece["CADDIE_LIMIT"]}M{piece.Number("FASHION_ID"):000}"
                + (piece["TYPE"] == nameof(eCADDIE_COSTUME.BAG) ? "BACK" : piece["TYPE"]));
        foreach (TableLine gear in tables["GEAR_TABLE"].Rows.Concat(tables["SINGLE_LEAGUE_GEAR_TABLE"].Rows)) CheckGear(gear);
        foreach (TableLine tin in tables["REWARD_TIME_EVENT_TABLE"].Rows) tin.RequireAsset("model", $"{tin["REWARD_MODEL_DATA"]}-body");
    }

    static void CheckGear(TableLine gear)
    {
        string number = $"M{gear.Number("FASHION_ID"):00}";
        switch (gear["TYPE"])
        {
            case nameof(ITEM_TYPE.WOOD) or nameof(ITEM_TYPE.IRON) or nameof(ITEM_TYPE.WEDGE) or nameof(ITEM_TYPE.PUTTER):
                gear.RequireAsset("model", $"CLUB_{number}_pre");
                break;
            case nameof(ITEM_TYPE.GOLF_BALL):
                gear.RequireAsset("picture", $"ball_{number}T{gear.Number("COLOR_ID"):00}");
                break;
        }
    }

    public static void CheckTemplates(TableBook tables)
    {
        foreach ((string table, string column) in TemplateColumns)
            foreach (TableLine row in tables[table].Rows) row.RequireAsset("template", row[column]);
        foreach (TableLine tip in tables["TIP_PREFAB_TABLE"].Rows) tip.RequireAsset("template", $"UI_{tip["prefabname"]}");
    }
}
