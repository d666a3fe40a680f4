/*
 * Loads and saves key bindings as XML. Loading builds a separate KestinInput through Read and Take
 * and swaps it in as the instance only when that succeeds; saving writes the instance's array
 * back. The file holds two parallel lists, so an action and its binding are matched by position
 * alone. Start loads after Initialize and before the preset fills whatever is still unbound.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>The player's key file. It lists all actions, and then, in the same order, what each is bound to.</summary>
public sealed partial class KestinInput
{
    public const string FILE = "keybinds.xml";

    public static string GetFilePath() => UserFiles.PathOf(FILE);

    /// <summary>Reads the player's key file. Returns false if there is none that can be used; a damaged one is kept as a backup.</summary>
    public static bool LoadUserKeybinds()
    {
        if (!File.Exists(GetFilePath()))
            return false;
        // On null the current instance stays, so Start goes on to fill that one from the preset.
        if (SafeFile.Read(GetFilePath(), Read) is not { } loaded)
        {
            Log.Warning($"Could not deserialize KestinInput configuration file at {GetFilePath()}");
            return false;
        }
        // The file does not hold this flag, so it must be copied before the old instance is
        // replaced.
        loaded.allowJoystickBinding = instance is { allowJoystickBinding: true };
        instance = loaded;
        return true;
    }

    /// <summary>Writes the key file, but only if a key was changed here: a second running game may have written other changes meanwhile.</summary>
    public static void SaveConfiguration()
    {
        if (instance is null)
        {
            Log.Error("KestinInput: Tried to save configuration without first initializing KestinInput.");
            return;
        }
        // Change and LoadPreset set this flag; filling gaps from the preset does not, so that
        // alone writes nothing.
        if (!instance.isChanged)
            return;
        try
        {
            SafeFile.Write(GetFilePath(), instance.Write());
            // Reached only if the write did not throw, so after a failure the next call tries
            // again.
            instance.isChanged = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not serialize KestinInput configuration data. Exception follows: {failure.Message}");
        }
    }

    private static KestinInput Read(byte[] file)
    {
        using var reader = XmlReader.Create(new MemoryStream(file), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        var root = XElement.Load(reader);
        if (root.Name != nameof(KestinInput))
            throw new InvalidDataException($"it holds a {root.Name} instead of key bindings");
        // An unknown name becomes -1 instead of being dropped, which would shift later pairs. With
        // Fire, Bogus, Aim, Take skips the second binding and Aim still gets the third.
        var actions = root.Elements("dictionaryKeys").Elements(nameof(KeyBinds)).Select(action => Enum.TryParse<KeyBinds>(action.Value, out var known) ? known : (KeyBinds)(-1));
        var bindings = root.Elements("dictionaryValues").Elements(nameof(Axis)).Select(ReadAxis);
        var input = new KestinInput();
        input.Take([.. actions], [.. bindings], onlyMissing: false);
        return input;
    }

    /// <summary>
    /// The file's applyDeadzone is not read, because Take derives it again from the axis name.
    /// </summary>
    private static Axis ReadAxis(XElement axis) => new(ReadKey(axis, "posKeyCode"), ReadKey(axis, "negKeyCode"))
    {
        deviceAxis = (string?)axis.Element("deviceAxis"),
        useDeviceAxis = (bool?)axis.Element("useDeviceAxis") ?? false,
        invertDeviceAxis = (bool?)axis.Element("invertDeviceAxis") ?? false,
    };

    private static KeyCode ReadKey(XElement axis, string name)
    {
        var text = (string?)axis.Element(name) ?? nameof(KeyCode.None);
        // TryParse also accepts plain numbers, so IsDefined turns away those without a key. One
        // bad key rejects the file, unlike an unknown action.
        return Enum.TryParse<KeyCode>(text, out var key) && Enum.IsDefined(key) ? key : throw new InvalidDataException($"there is no key \"{text}\"");
    }

    private byte[] Write()
    {
        using var file = new MemoryStream();
        // This inner block must close the writer before ToArray, or text still buffered would be
        // missing.
        using (var xml = XmlWriter.Create(file, new XmlWriterSettings { Encoding = Encoding.Unicode }))
        {
            xml.WriteStartElement(nameof(KestinInput));
            xml.WriteAttributeString("xmlns", "xsi", null, "http://www.w3.org/2001/XMLSchema-instance");
            xml.WriteAttributeString("xmlns", "xsd", null, "http://www.w3.org/2001/XMLSchema");
            xml.WriteStartElement("dictionaryKeys");
            // KeyBinds count up from 0 without gaps, so this order matches the indexes of
            // inputAxisArray.
            foreach (var action in allInputs)
                xml.WriteElementString(nameof(KeyBinds), action.ToString());
            xml.WriteEndElement();
            xml.WriteStartElement("dictionaryValues");
            foreach (var axis in inputAxisArray)
                Write(xml, axis);
            xml.WriteEndElement();
            xml.WriteEndElement();
        }
        return file.ToArray();
    }

    private static void Write(XmlWriter xml, in Axis axis)
    {
        xml.WriteStartElement(nameof(Axis));
        xml.WriteElementString("posKeyCode", axis.posKeyCode.ToString());
        xml.WriteElementString("negKeyCode", axis.negKeyCode.ToString());
        // An action moved back to a key keeps its old axis name, which loading ignores while
        // useDeviceAxis is false.
        if (axis.deviceAxis is not null)
            xml.WriteElementString("deviceAxis", axis.deviceAxis);
        xml.WriteElementString("useDeviceAxis", XmlConvert.ToString(axis.useDeviceAxis));
        xml.WriteElementString("invertDeviceAxis", XmlConvert.ToString(axis.invertDeviceAxis));
        xml.WriteElementString("applyDeadzone", XmlConvert.ToString(axis.applyDeadzone));
        xml.WriteEndElement();
    }
}
