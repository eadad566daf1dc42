namespace Engine;

/// <summary>
/// Draws each vector picture once for the size at which it is shown. The key says everything that the picture depends on.
/// </summary>
/// <param name="draw">Returns null if there is nothing to see.</param>
sealed class RasterCache<TKey>(Func<TKey, Drawing?> draw) where TKey : notnull
{
    readonly Dictionary<TKey, Raster?> rasters = [];
    int generation;

    public Raster? Get(in TKey key)
    {
        if (generation != UIAtlas.Generation)
        {
            rasters.Clear();
            generation = UIAtlas.Generation;
        }
        return rasters.TryGetValue(key, out Raster? raster) ? raster : rasters[key] = Draw(key);
    }

    Raster? Draw(TKey key)
    {
        if (draw(key) is not { } drawing) return null;
        using (drawing.Bitmap) return UIAtlas.Add(drawing.Bitmap) with { Left = drawing.Left, Top = drawing.Top };
    }
}
