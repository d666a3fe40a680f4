namespace System.Runtime.CompilerServices;

/// <summary>The compiler needs this type for records, and the old library for which analyzers are built lacks it.</summary>
internal static class IsExternalInit;
