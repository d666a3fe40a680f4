namespace Game;

/// <summary>Averages the last few vectors that were put in.</summary>
[Proxy("MeanFilterVector3")]
public static class MeanFilterVector3Proxy
{
    extension(MeanFilterVector3 self)
    {
        public Vector3 Tick(Vector3 input) => self.Tick(input);
        public Vector3 Value() => self.Value();
    }

    [Constructor] public static MeanFilterVector3 New(int taps) => new(taps);
}
