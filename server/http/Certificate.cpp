/*
 * Makes a P-256 key and a certificate signed with that same key, then writes each in PEM form to
 * its own file in the given folder. The OpenSSL objects are held by unique_ptr with their free
 * functions, so an exception on the way still releases them.
 */
#include "server/http/Certificate.h"

#include "server/base/Days.h"
#include "server/base/Files.h"

#include <memory>
#include <openssl/pem.h>
#include <openssl/x509v3.h>

namespace server {
namespace {

template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

Owned<X509> SelfSigned(EVP_PKEY* key)
{
    Owned<X509> certificate(X509_new(), X509_free);
    X509* draft = certificate.get();
    X509_set_version(draft, X509_VERSION_3);
    ASN1_INTEGER_set(X509_get_serialNumber(draft), 1);
    // Starts a day in the past, so that a clock running somewhat behind does not find it not yet
    // valid.
    X509_gmtime_adj(X509_getm_notBefore(draft), -Day);
    X509_gmtime_adj(X509_getm_notAfter(draft), 365 * Day);
    X509_set_pubkey(draft, key);

    const auto* commonName = reinterpret_cast<const unsigned char*>("Local game server");
    X509_NAME_add_entry_by_txt(X509_get_subject_name(draft), "CN", MBSTRING_ASC, commonName, -1, -1, 0);
    // An issuer equal to the subject makes it self-signed. The name is copied, so the subject has
    // to be complete by now.
    X509_set_issuer_name(draft, X509_get_subject_name(draft));

    const Owned<X509_EXTENSION> address(
        X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1"), X509_EXTENSION_free);
    // The signature covers the fields set above, so it comes last.
    if (!X509_add_ext(draft, address.get(), -1) || !X509_sign(draft, key, EVP_sha256()))
        throw std::runtime_error("the certificate cannot be signed");
    return certificate;
}

void WritePem(const std::filesystem::path& file, auto write)
{
    const Owned<BIO> memory(BIO_new(BIO_s_mem()), BIO_free_all);
    write(memory.get());
    // Will point into the BIO's own memory, so the file is written before the BIO goes.
    char* text = nullptr;
    const size_t size = BIO_get_mem_data(memory.get(), &text);
    WriteFile(file, {text, size});
}

} // namespace

Certificate Certificate::Issue(const std::filesystem::path& folder)
{
    const Owned<EVP_PKEY> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const Owned<X509> certificate = SelfSigned(key.get());

    const Certificate files{folder / "certificate.pem", folder / "key.pem"};
    WritePem(files.file, [&](BIO* out) { PEM_write_bio_X509(out, certificate.get()); });
    WritePem(files.keyFile,
        [&](BIO* out) { PEM_write_bio_PrivateKey(out, key.get(), nullptr, nullptr, 0, nullptr, nullptr); });
    return files;
}

} // namespace server
