namespace Plumefrolic.Content;

/// <summary>How a layer swells, holds and dies away.</summary>
static class Envelope
{
    const double Silence = 0.0003;

    public static double[] Render(Layer layer, int count, double rate)
    {
        int attack = Math.Max(1, (int)(layer.Env.Attack * rate / 1000)), hold = (int)(layer.Env.Hold * rate / 1000);
        double decay = Decay.PerSample(layer.Env.Decay, rate), level = 1;
        var shape = new double[count];
        for (int i = 0; i < count && level >= Silence; i++)
        {
            if (i < attack) shape[i] = Rise((double)i / attack, layer.Curve);
            else if (i < attack + hold) shape[i] = 1;
            else
            {
                shape[i] = level;
                level *= decay;
            }
        }
        return shape;
    }

    static double Rise(double fraction, double curve)
    {
        double sine = Math.Sin(fraction * Math.PI / 2);
        return curve == 1 ? sine * sine : Math.Pow(fraction, curve);
    }
}
