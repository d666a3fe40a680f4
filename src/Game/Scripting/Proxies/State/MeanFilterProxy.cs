namespace Game;

/// <summary>Computes the average of the latest numbers that it was given.</summary>
[Proxy("MeanFilter")]
public static class MeanFilterProxy
{
    extension(MeanFilter self)
    {
        public float Tick(float input) => self.Tick(input);
        public float Value() => self.Value();
    }

    [Constructor] public static MeanFilter New(int taps) => new(taps);
}
